using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>At the beginning of a run, a choice of power-ups for those whose perks earn one. Nobody comes before it is made.</summary>
internal sealed class PlayerPowerUpRegion : Component, IGift
{
    /// <summary>Seconds in which the player sees where he is.</summary>
    public const float LookRound = 1;

    [Inject(DIConstants.Player)] internal BonusesModule? _bonuses;
    [Inject(DIConstants.Player)] internal PowerUpModule? _powerUps;
    [Inject] internal AdventureService? _adventureService;

    public bool IsTaken { get; private set; }

    /// <summary>The hero has earned a choice, and not come here yet. Whoever continues a run at a checkpoint has made his before that.</summary>
    public bool IsDue => !IsTaken && _powerUps is not null && Cards > 0 && _adventureService is not { IsContinued: true, Data.RoomID: not 0 };

    private int Cards => (int)MathF.Round(_bonuses?.GetBonusValue(BonusType.PowerUpOnStart) ?? 0);

    public void Empty() => IsTaken = true;

    protected override void WhenEntered(Collider collider)
    {
        if (IsTaken || collider.Object.Tag != Tags.Player)
            return;
        if (IsDue)
            Run(Offer(_powerUps!, Cards));
        IsTaken = true;
    }

    private static IEnumerator Offer(PowerUpModule powerUps, int cards)
    {
        yield return After.Seconds(LookRound);
        powerUps.TriggerDrawNewPowerUp(cards);
    }
}
