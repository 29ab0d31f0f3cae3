using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>At the beginning of a run, a choice of power-ups for those whose perks earn one.</summary>
internal sealed class PlayerPowerUpRegion : Component
{
    private bool _entered;

    protected override void WhenEntered(Collider collider)
    {
        if (_entered || collider.Object.Tag != Tags.Player)
            return;
        _entered = true;
        var scene = Workflow.Instance.DIContainer;
        var cards = (int)MathF.Round(scene.Get<BonusesModule>(DIConstants.Player)?.GetBonusValue(BonusType.PowerUpOnStart) ?? 0);
        if (cards > 0)
            scene.Get<PowerUpModule>(DIConstants.Player)?.TriggerDrawNewPowerUp(cards);
    }
}
