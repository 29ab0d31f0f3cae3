using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>
/// Over the hero stands who has struck him, and with what, until he has read it twice: then the striker's outline tells it. It also says how often, if his
/// number tells of several blows; and each time that he stood still, if that made it harder.
/// Where the display is, or a sign, or somebody strikes next, or he is to go, it stands beside his head. The floor at his feet stays free for what he must
/// see there. Flames and poison that cling to him are named as they begin to hurt.
/// </summary>
internal sealed class StrikerView : BaseView
{
    /// <summary>The share of his health that a heavy blow would take if nothing warded it off: whoever has struck it is marked, too.</summary>
    private const float Heavy = 0.1f;

    /// <summary>A name takes longer to read than a number; what follows within that moment is named only if it is heavier.</summary>
    private const float Shown = 1.5f, Fading = 0.25f, OneMoment = 0.4f;

    /// <summary>Whatever clings to him hurts each second; after a longer pause it has begun anew.</summary>
    private const float Pause = 2.5f;

    /// <summary>Units from the hero's middle to its near end beside him, and from its edges to those of the window.</summary>
    private const float Beside = 74, Edge = 8;

    /// <summary>Where it may stand, the first that is free: 0 for over him, 1 for the side of his number, and so many units over his bars.</summary>
    private static readonly Vector2[] Ways = [new(0, 18), new(0, 56), new(1, -8), new(-1, -8)];

    internal required Node _place;
    internal required Label _name;
    internal required FadeGroup _fade;

    /// <summary>Of the display.</summary>
    internal required Node[] _corners;

    [Inject] internal PlayerCharacter? _hero;
    [Inject(DIConstants.Player)] internal AttributesModule? _life;
    [Controller] internal InjuriesController? _numbers;
    [Controller] internal GameDeathController? _blows;

    private readonly List<NumberPlaces.Box> _others = [];
    private WorldFollower _follower = null!;
    private NumberSurroundings _around = null!;
    private string _striker = "";
    private bool _isNew;
    private int _times, _way;
    private float _shownAt, _struckAt = float.MinValue, _taken, _sufferedAt = float.MinValue;

    protected override void Initialize()
    {
        _follower = new WorldFollower(WorldFollower.RootOf(this));
        _around = new NumberSurroundings(_follower, _hero, bars: null, _numbers, _corners);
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
        _times = isAgain ? _times + 1 : 1;
        if (!isOneMoment)
            _struckAt = Clock.Time;
        (_taken, _striker) = (strength, name);
        if (hit.IsTimely && _blows.NameOfLastStriker is { Length: > 0 } striking)
            name = striking; // why it was so hard matters more than with what
        var isNews = hit.IsTimely || (isAgain && _place.Active) || IsNews(_blows.KindOfLastBlow);
        var words = _times > 1 ? $"{name} ×{_times}" : name;
        _name.Text = hit.IsTimely ? LastBlow.Told(words, GameDeathController.Standing) : words;
        (_shownAt, _place.Active, _way, _isNew) = (Clock.Time, name != "" && isNews, isAgain ? _way : 0, !isAgain);
    }

    private static bool IsNews(string blow)
    {
        if (GuaranteedRandom.TimesTaught(blow) >= CaptionController.Lessons)
            return false;
        GuaranteedRandom.Teach(blow);
        return true;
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

        // who and what strikes next, and where to go, matter more than who has struck
        _others.Clear();
        _around.FindDisplay(_others);
        _around.AddStriker(_others);
        _around.AddSigns(_others, own: _place);
        _around.AddWaysToHero(_others);
        _around.AddGoals(_others);
        _around.AddThorns(_others);
        if (_isNew)
            StandClear();
        FindFree();
        _place.Offset = PlaceAt(_way).Middle;
        _fade.Opacity = IsFree(PlaceAt(_way)) ? Math.Min(left / Fading, 1) : 0;
    }

    /// <summary>It begins where it hides nobody, if there is such a place. Later on it stays: it would leap about as they walk.</summary>
    private void StandClear()
    {
        var count = _others.Count;
        _around.AddBodies(_others);
        FindFree();
        _others.RemoveRange(count, _others.Count - count);
        _isNew = false;
    }

    private void FindFree()
    {
        for (var tried = 0; tried < Ways.Length && !IsFree(PlaceAt(_way)); tried++)
            _way = (_way + 1) % Ways.Length;
    }

    private NumberPlaces.Box PlaceAt(int way)
    {
        var top = _follower.ToCanvas(_hero!.Object.Position + Vector3.UnitY * NumberSurroundings.HeroHeight);
        var half = new Vector2(_place.Rect.Width, _place.Rect.Height) / 2;
        var middle = top + new Vector2(Ways[way].X * (_numbers?.WoundSide ?? 1) * (Beside + half.X), Ways[way].Y);
        if (Ways[way].X == 0)
            middle.X = Math.Max(Math.Min(middle.X, Window.X - half.X - Edge), half.X + Edge);
        return new(middle, half);
    }

    private static Vector2 Window => Screen.Size / Screen.Unit;

    private bool IsFree(NumberPlaces.Box place) =>
        place.Middle.X >= place.Half.X && place.Middle.X <= Window.X - place.Half.X && place.Middle.Y <= Window.Y - place.Half.Y
        && !place.TouchesAny(_others);
}
