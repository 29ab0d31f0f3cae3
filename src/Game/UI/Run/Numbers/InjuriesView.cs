using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Shows the numbers of a fight, each over its target until its time is up.</summary>
internal sealed class InjuriesView : BaseView
{
    private const int EntriesMadeAhead = 50;
    private const float Radius = 50, CorruptionShift = 55, LineHeight = 44, SameMoment = 0.15f;

    internal required Template<InjuryController> _template;

    /// <summary>Inactive; holds the entries that wait.</summary>
    internal required Node _objectPoolLimbo;

    internal required Node _content;
    internal Color _healColor, _corruptionColor, _criticalDamageColor;

    /// <summary>Seconds of game time.</summary>
    internal float _showDuration = 1;
    internal Sprite? _corruptionIcon, _armorIcon, _shieldIcon, _holyShieldIcon;

    [Controller(localTransform: true)] internal InjuriesController _controller = null!;

    private readonly List<InjuryController> _active = [];
    private ComponentPool<InjuryController> _injuriesPool = null!;
    private WorldFollower _follower = null!;

    protected override void Initialize()
    {
        _follower = new WorldFollower(WorldFollower.RootOf(this));
        _injuriesPool = EntryPool.Create(_template, _objectPoolLimbo, EntriesMadeAhead);
        _controller.OnShowInjury += ShowInjury;
        _controller.OnShowDodge += ShowDodge;
        _controller.OnShowHeal += ShowHeal;
        _controller.OnShowCorruption += ShowCorruption;
        _controller.OnShowFreeze += ShowFreeze;
        Canvas.BeforeDraw += UpdatePositions;
    }

    protected override void Deinitialize()
    {
        _controller.OnShowInjury -= ShowInjury;
        _controller.OnShowDodge -= ShowDodge;
        _controller.OnShowHeal -= ShowHeal;
        _controller.OnShowCorruption -= ShowCorruption;
        _controller.OnShowFreeze -= ShowFreeze;
        Canvas.BeforeDraw -= UpdatePositions;
    }

    private void ShowInjury(SceneObject target, float value, DamageType damageType, InjuryType type)
    {
        if (Is(type, InjuryType.Headshot))
            ShowWord(target, "combat/headshot");
        else if (Is(type, InjuryType.Charge))
            ShowWord(target, "combat/charge");
        else
            Next(Is(type, InjuryType.Critical)).Show(target, Offset(target), -value, ColorOf(type, damageType), IconOf(type));
    }

    private void ShowDodge(SceneObject target) => ShowWord(target, "combat/dodge");

    private void ShowFreeze(SceneObject target) => ShowWord(target, "combat/freeze");

    private void ShowHeal(SceneObject target, float value) => Next().Show(target, Offset(target), value, _healColor, null);

    /// <summary>A little beside the damage that often comes with it.</summary>
    private void ShowCorruption(SceneObject target, float value) =>
        Next().Show(target, Offset(target) + new Vector3(CorruptionShift, 0, 0), value, _corruptionColor, _corruptionIcon);

    private void ShowWord(SceneObject target, string key) => Next().Show(target, Offset(target), Localization.Get(key), Color.White, null);

    private Color ColorOf(InjuryType type, DamageType damageType)
    {
        if (Is(type, InjuryType.Critical))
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

    private InjuryController Next(bool isStrong = false)
    {
        var entry = _injuriesPool.Get(_content);
        entry.IsStrong.Value = isStrong;
        _active.Add(entry);
        return entry;
    }

    /// <summary>On the upper half of a circle. What comes at the same moment stands one above the other.</summary>
    private Vector3 Offset(SceneObject target)
    {
        var direction = Turn.Unit(new Vector3(Dice.Looks.InDisc(), 0)) * Radius;
        var height = MathF.Abs(direction.Y);
        foreach (var other in _active)
            if (other.Target == target && Clock.Time - other.ShowTime < SameMoment)
                height += LineHeight;
        return direction with { Y = height };
    }

    private void UpdatePositions()
    {
        for (var i = _active.Count - 1; i >= 0; i--)
        {
            var entry = _active[i];
            if (entry.Target.Exists() && Clock.Time <= entry.ShowTime + _showDuration)
            {
                _follower.Place(entry._place, entry.Target.Position);
                continue;
            }

            _injuriesPool.Put(entry);
            _active.RemoveAt(i);
        }
    }
}
