using Quendal.Abilities;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Characters;

internal sealed class DodgingModule : BaseModule, IDodging
{
    /// <summary>0 to 1.</summary>
    internal float _dodgeProbability;

    /// <summary>Where the text that announces a dodge appears.</summary>
    internal SceneObject? _dodgeTransform;

    private BonusesModule? _bonusesModule;

    public override void Initialize()
    {
        base.Initialize();
        _bonusesModule = Controller.GetModule<BonusesModule>();
    }

    public void SetDodgeProbability(float probability) => _dodgeProbability = probability;

    /// <summary>
    /// Luck spares him light blows and shots. Whoever stands in a great mark, or in one of a boss, until it comes down has earned what it does: he would learn
    /// that it does nothing.
    /// </summary>
    public bool TryDodge(Hit hit)
    {
        if (hit.hitter is IGreatHitter { IsGreat: true } or IOwnable { Owner: EnemyCharacter { Boss: true } } and not RangedWeaponCombatModule)
            return false;
        var chance = _dodgeProbability + (_bonusesModule?.GetBonusValue(BonusType.Dodge) ?? 0);
        if (Dice.Rules.Unit() >= chance)
            return false;
        RunScreens.Get<InjuriesController>()?.ShowDodge(_dodgeTransform ?? Controller.Object);
        return true;
    }
}
