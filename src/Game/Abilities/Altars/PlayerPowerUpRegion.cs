using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>At the beginning of a run, a choice of power-ups for those whose perks earn one.</summary>
internal sealed class PlayerPowerUpRegion : Component
{
    [Inject(DIConstants.Player)] internal BonusesModule? _bonuses;
    [Inject(DIConstants.Player)] internal PowerUpModule? _powerUps;

    private bool _entered;

    protected override void WhenEntered(Collider collider)
    {
        if (_entered || collider.Object.Tag != Tags.Player)
            return;
        _entered = true;
        var cards = (int)MathF.Round(_bonuses?.GetBonusValue(BonusType.PowerUpOnStart) ?? 0);
        if (cards > 0)
            _powerUps?.TriggerDrawNewPowerUp(cards);
    }
}
