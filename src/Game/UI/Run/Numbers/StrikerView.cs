using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>
/// Beside the number of a wound stands who has struck the hero, and with what; how often, if the number tells of several blows; and that he stood still, if
/// that made it harder. Where the window ends it stands on his other side. Flames and poison that cling to him are named as they begin to hurt.
/// </summary>
internal sealed class StrikerView : BaseView
{
    /// <summary>The share of his health that a heavy blow would take if nothing warded it off: whoever has struck it is marked, too.</summary>
    private const float Heavy = 0.1f;

    /// <summary>A name takes longer to read than a number; what follows within that moment is named only if it is heavier.</summary>
    private const float Shown = 1.5f, Fading = 0.25f, OneMoment = 0.4f;

    /// <summary>Seconds in which the same one is not named again: the player knows, and has other things to look at.</summary>
    private const float Known = 4;

    /// <summary>Whatever clings to him hurts each second; after a longer pause it has begun anew.</summary>
    private const float Pause = 2.5f;

    /// <summary>So many metres above his feet it stands, and so many units from there: its near end, below the number.</summary>
    private const float Height = 1;

    private static readonly Vector2 Beside = new(74, -34);

    internal required Node _place;
    internal required Label _name;
    internal required FadeGroup _fade;

    [Inject] internal PlayerCharacter? _hero;
    [Inject(DIConstants.Player)] internal AttributesModule? _life;
    [Controller] internal InjuriesController? _numbers;
    [Controller] internal GameDeathController? _blows;

    private readonly List<NumberPlaces.Box> _strikers = [];
    private WorldFollower _follower = null!;
    private NumberSurroundings _around = null!;
    private string _striker = "";
    private int _times;
    private float _shownAt, _struckAt = float.MinValue, _taken, _sufferedAt = float.MinValue;

    protected override void Initialize()
    {
        _follower = new WorldFollower(WorldFollower.RootOf(this));
        _around = new NumberSurroundings(_follower, _hero, bars: null, _numbers, []);
        _place.Active = false;
        _numbers?.Signs.Add(_place);
        Listen(_blows, (Hit hit, EnemyCharacter? striker) => Name(hit, striker), (it, h) => it.OnStruck += h, (it, h) => it.OnStruck -= h);
        var body = _hero?.Controller;
        Listen(body?.GetModule<FireDOTModule>(), (float _) => Suffer("combat/burning"), (it, h) => it.OnHurted += h, (it, h) => it.OnHurted -= h);
        Listen(body?.GetModule<PoisonDOTModule>(), (float _) => Suffer("combat/poisoned"), (it, h) => it.OnHurted += h, (it, h) => it.OnHurted -= h);
        Listen(Place, h => Canvas.BeforeDraw += h, h => Canvas.BeforeDraw -= h);
    }

    private void Name(Hit hit, EnemyCharacter? striker)
    {
        var strength = hit.damage + hit.Warded;
        var (name, isOneMoment) = (_blows!.NameOfLastBlow, Clock.Time - _struckAt < OneMoment);
        var isAgain = isOneMoment && name == _striker;
        if (_life is not { } life || (isOneMoment && !isAgain && strength < _taken))
            return;
        if (strength >= Heavy * life.Hits.MaxValue)
            Warnings.Blame(striker);
        var isKnown = name == _striker && Clock.Time - _shownAt < Known;
        _times = isAgain ? _times + 1 : 1;
        if (!isOneMoment)
            _struckAt = Clock.Time;
        (_taken, _striker) = (strength, name);
        if (isKnown && _times == 1 && !hit.IsTimely)
            return;
        var words = _times > 1 ? $"{name} ×{_times}" : name;
        _name.Text = hit.IsTimely ? Localization.Get("combat/stood_still").Replace("{name}", words) : words;
        (_shownAt, _place.Active) = (Clock.Time, name != "");
    }

    private void Suffer(string word)
    {
        if (Clock.Time - _sufferedAt > Pause && !_place.Active)
            (_shownAt, _striker, _name.Text, _place.Active) = (Clock.Time, "", Localization.Get(word), true);
        _sufferedAt = Clock.Time;
    }

    private void Place()
    {
        if (!_place.Active)
            return;
        var left = Shown - (Clock.Time - _shownAt);
        if (left <= 0 || !_hero.Exists())
        {
            _place.Active = false;
            return;
        }

        var (feet, half, side) = (_follower.ToCanvas(_hero.Object.Position + Vector3.UnitY * Height), _place.Rect.Width / 2, _numbers?.WoundSide ?? 1);
        var (away, room) = (Beside.X + half, Screen.Size.X / Screen.Unit);
        if (feet.X + side * (away + half) is var end && (end < 0 || end > room))
            side = -side;
        _place.Offset = new Vector2(Math.Clamp(feet.X + side * away, half, Math.Max(half, room - half)), feet.Y + Beside.Y);

        // who strikes next matters more than who has struck
        _strikers.Clear();
        _around.AddStriker(_strikers);
        _fade.Opacity = new NumberPlaces.Box(_place.Offset, new Vector2(half, _place.Rect.Height / 2)).TouchesAny(_strikers) ? 0 : Math.Min(left / Fading, 1);
    }
}
