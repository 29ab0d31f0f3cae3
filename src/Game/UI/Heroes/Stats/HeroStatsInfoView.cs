/*
 * Passes the numbers of HeroStatsInfoController on to the trait lines that show them. Most
 * bindings copy one property to the Value or Bonus of one line; health and armour share a line and
 * so go through UpdateHealth. The lines for level, blow, shot, reach and speed are optional, and
 * the bindings skip those that are null.
 */
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Hands a hero's numbers to the trait lines. Armour is counted into the line of health, whose icon then tells so.</summary>
internal sealed class HeroStatsInfoView : BaseView
{
    internal required Image _healthIcon;
    internal required Sprite _health;
    internal required Sprite _healthAndArmor;
    internal required TraitController _meleeDamageTraitController;
    internal required TraitController _rangeDamageTraitController;
    internal required TraitController _magicHealthTraitController;
    internal TraitController? _levelTraitController;
    internal TraitController? _blowTraitController, _shotTraitController, _reachTraitController, _speedTraitController;

    /// <summary>Their names tell how many come in a second.</summary>
    internal LocalizeText? _blowName, _shotName;

    [Controller(localTransform: true)] internal HeroStatsInfoController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.MeleeDamage, value => _meleeDamageTraitController.Value.Value = value);
        Bind(_controller.MeleeDamageBonus, gain => _meleeDamageTraitController.Bonus.Value = gain);
        Bind(_controller.RangedDamage, value => _rangeDamageTraitController.Value.Value = value);
        Bind(_controller.RangedDamageBonus, gain => _rangeDamageTraitController.Bonus.Value = gain);
        // Either number can change alone, and the line shows their sum, so both bindings lead to
        // the same method and ignore their argument.
        Bind(_controller.Health, _ => UpdateHealth());
        Bind(_controller.Armor, _ => UpdateHealth());
        // This gain is of health alone, although the value beside it includes armour.
        Bind(_controller.HealthBonus, gain => _magicHealthTraitController.Bonus.Value = gain);
        Bind(_controller.Blow, value => _blowTraitController?.Value.Value = value);
        Bind(_controller.Shot, value => _shotTraitController?.Value.Value = value);
        // The pace goes into the name because the Value of this line is already taken by the
        // damage of one blow.
        Bind(_controller.BlowPace, pace => _blowName?.SetParam("pace", TextFormat.Number(pace)));
        Bind(_controller.ShotPace, pace => _shotName?.SetParam("pace", TextFormat.Number(pace)));
        Bind(_controller.Reach, value => _reachTraitController?.Value.Value = value);
        Bind(_controller.Speed, value => _speedTraitController?.Value.Value = value);
        Bind(_controller.Level, value => _levelTraitController?.Value.Value = value);
        Bind(_controller.LevelBonus, gain => _levelTraitController?.Bonus.Value = gain);
    }

    private void UpdateHealth()
    {
        // With 500 health and 40 armour the line reads 540 under the combined icon; with no armour
        // it reads 500 under the plain one.
        _healthIcon.Sprite = _controller.Armor.Value < 1 ? _health : _healthAndArmor;
        _magicHealthTraitController.Value.Value = _controller.Health.Value + _controller.Armor.Value;
    }
}
