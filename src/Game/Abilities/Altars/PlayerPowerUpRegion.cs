using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>At the beginning of a run, a choice of power-ups for those whose perks earn one.</summary>
internal sealed class PlayerPowerUpRegion : Component, IGift
{
    [Inject(DIConstants.Player)] internal BonusesModule? _bonuses;
    [Inject(DIConstants.Player)] internal PowerUpModule? _powerUps;

    public bool IsTaken { get; private set; }

    public void Empty() => IsTaken = true;

    protected override void WhenEntered(Collider collider)
    {
        if (IsTaken || collider.Object.Tag != Tags.Player)
            return;
        IsTaken = true;
        var cards = (int)MathF.Round(_bonuses?.GetBonusValue(BonusType.PowerUpOnStart) ?? 0);
        if (cards > 0)
            _powerUps?.TriggerDrawNewPowerUp(cards);
    }
}
