using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>Shows the numbers of a fight, each over its target until its time is up.</summary>
internal sealed class InjuriesView : BaseView
{
    private const int EntriesMadeAhead = 50;

    /// <summary>
    /// Sizes of what the hero loses: critical blows are larger, and small is what is less than half of a plain shot, or than 20, and what armour and shields
    /// took in his place, if he lost nothing.
    /// </summary>
    private const float StrongSize = 1.35f, CaughtSize = 1.65f, FaintSize = 0.7f, FullFrom = 20, FullShare = 0.5f;

    /// <summary>
    /// What a creature loses is as large as it matters to that one: from a scratch to all of its health, and small if it was neither a charged shot nor
    /// critical. A critical blow has a least size, and so has one without a guard, since a mark always lies there. The greatest is what a charged shot does to
    /// whoever sees stars.
    /// </summary>
    private const float Scratch = 0.52f, Whole = 1.3f, LeastCritical = 0.95f, LeastCaught = 1.1f, Luck = 0.1f, GreatSize = 1.5f;

    /// <summary>Up to this share of a number that is still seen over the same creature, another one is slight, and only adds to it.</summary>
    private const float Slight = 0.34f;

    /// <summary>A sum whose letters are so many times as large needs another place, and pops up anew.</summary>
    private const float Grown = 1.2f;

    /// <summary>Healing within so many seconds is one gain.</summary>
    private const float VolleyTime = 0.15f;

    /// <summary>Blows add up for longer: one number at a time stands over whoever is struck, long enough to be read.</summary>
    private const float WoundTime = 0.4f;

    /// <summary>They stand at his side, apart from what he deals: so many metres above his feet, and units from there to their near end.</summary>
    private const float WoundHeight = 1.1f, BesideHero = 88;

    /// <summary>Half of a digit's width in a wound of the usual size, and what the longest takes up between him and the side of the window.</summary>
    private const float HalfDigit = 15, WoundRoom = 300;

    /// <summary>The opacity of what the hero does to others: a mark on the floor behind it matters more.</summary>
    private const float OwnBlows = 0.75f;

    internal required Template<InjuryController> _template;

    /// <summary>Inactive; holds the entries that wait.</summary>
    internal required Node _objectPoolLimbo;

    internal required Node _content;

    /// <summary>The corners of the display: nothing is read under them.</summary>
    internal required Node[] _corners;

    internal Color _healColor, _corruptionColor, _criticalDamageColor;

    /// <summary>Of what was warded off and cost the hero no health, and of a blow that he has stepped out of.</summary>
    internal Color _wardedColor, _feat;

    /// <summary>Seconds of game time.</summary>
    internal float _showDuration = 1;

    /// <summary>How far an entry climbs by itself, on top of its offset.</summary>
    internal float _rise;

    internal Sprite? _corruptionIcon, _armorIcon, _shieldIcon, _holyShieldIcon;

    [Inject] internal PlayerCharacter? _hero;
    [Controller(localTransform: true)] internal InjuriesController _controller = null!;

    /// <summary>Nothing can be read under the bar of a boss or leader.</summary>
    [Controller] internal HPBarsManager? _bars;

    /// <summary>Corruption that is gained rises beside its meter.</summary>
    [Controller] internal CurseBarController? _meter;

    private ShownNumbers _shown = null!;
    private FightWords _words = null!;
    private NumberSurroundings _around = null!;
    private WorldFollower _follower = null!;
    private PlayerRangedWeaponCombatModule? _bow;

    protected override void Initialize()
    {
        _bow = _hero?.Controller.GetModule<PlayerRangedWeaponCombatModule>();
        _content.IgnoresPointer = true;
        _follower = new WorldFollower(WorldFollower.RootOf(this));
        _around = new NumberSurroundings(_follower, _hero, _bars, _controller, _corners);
        _shown = new ShownNumbers(EntryPool.Create(_template, _objectPoolLimbo, EntriesMadeAhead), _content, _around, _hero, _rise, _showDuration);
        _words = new FightWords(_shown, _around, _follower, _controller, _hero) { _rise = _rise, _feat = _criticalDamageColor, _sidestep = _feat };
        Listen(ShowInjury, h => _controller.OnShowInjury += h, h => _controller.OnShowInjury -= h);
        Listen(_words.ShowDodge, h => _controller.OnShowDodge += h, h => _controller.OnShowDodge -= h);
        Listen(() => _shown.RemoveWords(WordWeight.Order), h => _controller.OnOrderEnded += h, h => _controller.OnOrderEnded -= h);
        Listen(_words.ShowSidestep, h => _controller.OnShowSidestep += h, h => _controller.OnShowSidestep -= h);
        Listen(_words.ShowRemark, h => _controller.OnShowWord += h, h => _controller.OnShowWord -= h);
        Listen(_words.ShowDeed, h => _controller.OnShowDeed += h, h => _controller.OnShowDeed -= h);
        Listen(ShowHeal, h => _controller.OnShowHeal += h, h => _controller.OnShowHeal -= h);
        Listen(ShowCorruption, h => _controller.OnShowCorruption += h, h => _controller.OnShowCorruption -= h);
        Listen(_words.ShowFreeze, h => _controller.OnShowFreeze += h, h => _controller.OnShowFreeze -= h);
        Listen(Follow, h => Canvas.BeforeDraw += h, h => Canvas.BeforeDraw -= h);
    }

    private void Follow()
    {
        if (_around.IsShooting)
            _shown.RemoveWords(WordWeight.Excuse);
        if (_hero is { } hero && Warnings.CountAround(hero.Object.Position, 0) > 0)
            _shown.RemoveWords(WordWeight.Dodge);
        _shown.Follow();
        _controller.TellsBlows = _shown.All.Any(static entry => entry.Amount < 0 && !entry.IsWound);
    }

    private void ShowInjury(SceneObject target, float value, DamageType damageType, InjuryType type)
    {
        if (Is(type, InjuryType.Headshot))
            _words.Show(target, "combat/headshot", WordWeight.Remark);
        else if (Is(type, InjuryType.Interrupted))
            _words.Show(target, "combat/interrupted", WordWeight.Feat);
        else if (type == InjuryType.Charge)
            _words.Announce(target, takesSparks: value > 0);
        else
            ShowNumber(target, -value, ColorOf(type, damageType), IconOf(type), type);
    }

    private void ShowHeal(SceneObject target, float value) => ShowNumber(target, value, _healColor, null);

    private void ShowCorruption(SceneObject target, float value) => ShowNumber(_meter?.Object ?? target, value, _corruptionColor, _corruptionIcon);

    private void ShowNumber(SceneObject target, float value, Color color, Sprite? icon, InjuryType type = InjuryType.None)
    {
        // a blow that takes nothing has no text, and others would have to keep clear of it
        if (value == 0)
            return;
        if (value < 0 && _around.IsHero(target))
            ShowWound(target, value, color, icon, type);
        else if (value < 0)
            ShowBlow(target, value, color.Fade(OwnBlows), icon, type);
        else if (target is Node && Gathering(target, color) is { } same)
            same.Add(value);
        else
            Add(target, value, color, icon, type);
    }

    private InjuryController Add(SceneObject target, float value, Color color, Sprite? icon, InjuryType type)
    {
        var entry = _shown.Add(SizeOf(target, value, type));
        entry.Show(target, _shown.FreeOffset(entry, target, LettersOf(value), isBlow: value < 0 && !_around.IsHero(target)), value, color, icon);
        return entry;
    }

    /// <summary>
    /// One number tells what a creature loses: a slight blow only adds to it, and the next great one takes its place. It is grey, with a shield beside it,
    /// where little of the blows came through.
    /// </summary>
    private void ShowBlow(SceneObject target, float value, Color color, Sprite? ward, InjuryType type)
    {
        _shown.RemoveWords(WordWeight.Excuse);
        var last = _shown.LastBlow(target);
        var entry = last < 0 ? null : _shown.All[last];
        var (sum, warded) = (value, ward is null ? 0 : value);
        if (entry is not null && (Clock.Time - entry.ShowTime < WoundTime || value >= Slight * entry.Amount))
            (sum, warded) = (sum + entry.Amount, warded + entry.Warded);
        var reason = ward is null ? ReasonFor(type) : "";
        if (entry is null || sum == value || SizeOf(target, sum, type) > Grown * entry.Size.Value)
        {
            if (last >= 0)
                _shown.Remove(last);
            entry = Add(target, sum, color, null, type);
        }
        else
        {
            entry.Add(value);
        }

        entry.Warded = warded;
        entry.IsUrgent |= Is(type, InjuryType.Caught);
        if (entry.Reason.Value == "")
            entry.Reason.Value = reason;
        var isWarded = entry.Warded < entry.Amount / 2;
        entry.Icon.Value = isWarded ? ward ?? _shieldIcon : null;
        if (isWarded)
            entry.Color.Value = _wardedColor.Fade(OwnBlows);
        else if (ward is null && value <= entry.Amount / 2)
            entry.Color.Value = color;
    }

    /// <summary>
    /// One number tells the whole of what strikes the hero within a moment, whoever took it, in the colour of the worst. A shield stands beside it where armour
    /// and shields took most.
    /// </summary>
    private void ShowWound(SceneObject target, float value, Color color, Sprite? ward, InjuryType type)
    {
        _shown.RemoveWords(WordWeight.Luck);
        var entry = _shown.All.LastOrDefault(static shown => shown.IsWound && Clock.Time - shown.ShowTime < WoundTime);
        var (lost, warded) = (entry is null ? 0 : entry.Amount - entry.Warded, ward is null ? 0 : value);
        if (entry is null)
        {
            RemoveWounds();
            entry = _shown.Add(FaintSize);
            (entry.IsWound, entry.HoldsPlace) = (true, true);
            entry.Show(target, default, value, _wardedColor, null);
        }
        else
            entry.Add(value);

        entry.Warded += warded;
        entry.IsUrgent |= Is(type, InjuryType.Caught);
        entry.Icon.Value = entry.Warded < entry.Amount / 2 ? _shieldIcon : null;
        entry.HasHurt.Value |= ward is null;
        if (ward is null && value < lost)
            entry.Color.Value = color;
        if (entry.HasHurt.Value)
            entry.Size.Value = MathF.Max(entry.Size.Value, SizeOf(target, entry.Amount, type));
        PutBesideHero(entry);
    }

    /// <summary>On the side where fewer others stand, which stays the same while he has other wounds there.</summary>
    private void PutBesideHero(InjuryController entry)
    {
        entry._place.Offset = _around.PlaceOf(entry.Target!);
        var beside = _follower.ToCanvas(_hero!.Object.Position + Vector3.UnitY * WoundHeight);
        if (!_shown.All.Any(other => other != entry && other.IsWound))
        {
            var balance = _shown.BalanceBeside(beside, entry.Target!);
            var isAtRightEnd = beside.X > Screen.Size.X / Screen.Unit - WoundRoom;
            _controller.WoundSide = isAtRightEnd || (balance > 0 && beside.X > WoundRoom) ? -1 : 1;
        }

        var away = BesideHero + (HalfDigit * entry.Value.Value.Length + (entry.Icon.Value is null ? 0 : InjuryView.IconRoom)) * entry.Size.Value;
        entry.Offset.Value = beside - entry._place.Offset + Vector2.UnitX * _controller.WoundSide * away;
    }

    /// <summary>With its sign.</summary>
    private static int LettersOf(float value) => 2 + (int)MathF.Log10(MathF.Max(MathF.Abs(value), 1));

    private float SizeOf(SceneObject target, float value, InjuryType type)
    {
        if (Is(type, InjuryType.Charge))
            return GreatSize;
        if (value < 0 && target.GetAbove<EnemyCharacter>()?.Controller.GetModule<AttributesModule>() is { Hits.MaxValue: > 0 and var health })
        {
            var most = Is(type, InjuryType.Critical | InjuryType.ChargedShot) ? Whole : ShownNumbers.Small;
            var size = float.Lerp(Scratch, most, MathF.Sqrt(Math.Min(-value / health, 1)));
            return Is(type, InjuryType.Critical) ? MathF.Max(size + Luck, Is(type, InjuryType.Caught) ? LeastCaught : LeastCritical) : size;
        }

        if (Is(type, InjuryType.Caught))
            return CaughtSize;
        if (Is(type, InjuryType.Critical))
            return StrongSize;
        var full = MathF.Max(FullFrom, FullShare * (_bow?.UsualStrength ?? 0));
        return float.Lerp(FaintSize, 1, Math.Min(MathF.Abs(value) / full, 1));
    }

    /// <summary>Why a blow is a great one. Nothing while another word is read, unless it is a charged shot.</summary>
    private string ReasonFor(InjuryType type)
    {
        var isShot = Is(type, InjuryType.ChargedShot);
        if (!Is(type, InjuryType.Critical | InjuryType.AllSparks))
            return "";
        foreach (var shown in _shown.All)
            if (shown.Reason.Value != "" || (!isShot && shown.Amount == 0))
                return "";
        var key = Is(type, InjuryType.Caught) ? "combat/off_guard"
            : Is(type, InjuryType.Dazed | InjuryType.Charge) ? "combat/dazed"
            : Is(type, InjuryType.Trapped) ? "combat/trapped"
            : Is(type, InjuryType.Critical) ? "combat/critical" : "combat/all_sparks";
        if (FightWords.IsKnown(key))
            return "";
        GuaranteedRandom.Teach(key);
        return Localization.Get(key);
    }

    /// <summary>Clears the place over the hero for the next wound.</summary>
    private void RemoveWounds()
    {
        for (var i = _shown.All.Count - 1; i >= 0; i--)
            if (_shown.All[i].IsWound)
                _shown.Remove(i);
    }

    /// <summary>The gain of the same moment.</summary>
    private InjuryController? Gathering(SceneObject target, Color color)
    {
        foreach (var entry in _shown.All)
            if (entry.Target == target && entry.Amount > 0 && entry.Color.Value == color && Clock.Time - entry.ShowTime < VolleyTime)
                return entry;
        return null;
    }

    private Color ColorOf(InjuryType type, DamageType damageType)
    {
        if (Is(type, InjuryType.Critical | InjuryType.ChargedShot))
            return _criticalDamageColor;
        return Is(type, InjuryType.Damage) ? damageType.GetColorForUI() : Color.White;
    }

    private Sprite? IconOf(InjuryType type)
    {
        if (Is(type, InjuryType.Armor))
            return _armorIcon;
        if (Is(type, InjuryType.HolyShield))
            return _holyShieldIcon;
        return Is(type, InjuryType.Shield) ? _shieldIcon : null;
    }

    private static bool Is(InjuryType type, InjuryType part) => (type & part) != 0;
}
