using Quendal.Abilities;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Characters;

internal sealed class DodgingModule : BaseModule, IDodging
{
    /// <summary>Seconds for which his luck lasts: whoever reads that he came to no harm is not struck by the next shot of a volley.</summary>
    private const float Moment = 0.5f;

    /// <summary>0 to 1.</summary>
    internal float _dodgeProbability;

    /// <summary>Where the text that announces a dodge appears.</summary>
    internal SceneObject? _dodgeTransform;

    private BonusesModule? _bonusesModule;
    private float _luckyUntil;

    public override void Initialize()
    {
        base.Initialize();
        _bonusesModule = Controller.GetModule<BonusesModule>();
    }

    public void SetDodgeProbability(float probability) => _dodgeProbability = probability;

    /// <summary>
    /// Luck spares him shots, for a moment all of them. Whoever stands in a mark until it comes down has earned what it does: he would learn that it does
    /// nothing.
    /// </summary>
    public bool TryDodge(Hit hit)
    {
        if (hit.damageSource is not BaseProjectile or LandingProjectile)
            return false;
        var chance = _dodgeProbability + (_bonusesModule?.GetBonusValue(BonusType.Dodge) ?? 0);
        if (Clock.Time >= _luckyUntil && Dice.Rules.Unit() >= chance)
            return false;
        _luckyUntil = Clock.Time + Moment;
        RunScreens.Get<InjuriesController>()?.ShowDodge(_dodgeTransform ?? Controller.Object);
        return true;
    }
}
