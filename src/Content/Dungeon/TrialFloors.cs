namespace Quendal.Content;

/// <summary>A place's own traps, and the floors with them on which its challenges are fought.</summary>
/// <param name="Traps">One that strikes where it lies, and one that strikes along its row.</param>
/// <param name="HoldOut">For whoever must not be hit.</param>
/// <param name="Finale">Around the lamp that is held.</param>
internal sealed record TrialFloors((char Spot, char Row) Traps, Plan HoldOut, Plan Finale)
{
    /// <summary>Where the lamp is held: each run shows another one.</summary>
    public Plan[] Lamps { get; init; } = EventPlans.Lamps;

    public Plan Waves { get; init; } = EventPlans.Waves;

    public Plan Hands { get; init; } = EventPlans.Hands;

    /// <summary>The ground of the same task when it is played among traps.</summary>
    public Plan TrappedHands { get; init; } = EventPlans.Blades;

    /// <summary>Every second run has the other; null for the same from the other side.</summary>
    public (Plan Plan, Plan? Other) Grate { get; init; } = (EventPlans.Grate, EventPlans.GatedGrate);

    /// <summary>Spikes that rise in waves across the hall, and around the lamp without end.</summary>
    public static TrialFloors Spikes { get; } = new((Signs.Spikes, Signs.SpikeRow), EventPlans.Drum, EventPlans.Finale);

    /// <summary>The same spikes, in the castle.</summary>
    public static TrialFloors Halls { get; } = Spikes with
    {
        Lamps = TrialPlans.CastleLamps,
        Waves = TrialPlans.CastleWaves,
        Hands = TrialPlans.CastleHands,
        TrappedHands = TrialPlans.CastleTrappedHands,
        Grate = (TrialPlans.CastleGrate, null),
    };

    /// <summary>Trunks roll across it in turn from both sides, and the boulders stop them.</summary>
    public static TrialFloors Trunks { get; } = new((Signs.Thorns, Signs.Trunk), EventPlans.TrunkDrum, EventPlans.TrunkFinale)
    {
        Lamps = TrialPlans.WoodLamps,
        Waves = TrialPlans.WoodWaves,
        Hands = TrialPlans.WoodHands,
        TrappedHands = TrialPlans.WoodTrappedHands,
        Grate = (TrialPlans.WoodGrate, null),
    };

    /// <summary>Stones fall from a roof that nobody has shored up.</summary>
    public static TrialFloors Stones { get; } = new((Signs.LooseRoof, Signs.Cart), EventPlans.StoneDrum, EventPlans.StoneFinale)
    {
        Lamps = TrialPlans.MineLamps,
        Waves = TrialPlans.MineWaves,
        Hands = TrialPlans.MineHands,
        TrappedHands = TrialPlans.MineTrappedHands,
        Grate = (TrialPlans.MineGrate, null),
    };

    /// <summary>Pipes let off steam along their rows, and vents between them.</summary>
    public static TrialFloors Steam { get; } = new((Signs.SteamVent, Signs.SteamPipe), EventPlans.SteamDrum, EventPlans.SteamFinale)
    {
        Lamps = TrialPlans.DeepLamps,
        Waves = TrialPlans.DeepWaves,
        Hands = TrialPlans.DeepHands,
        TrappedHands = TrialPlans.DeepTrappedHands,
        Grate = (TrialPlans.DeepGrate, null),
    };

    /// <summary>Blades turn around their feet and never rest.</summary>
    public static TrialFloors Blades { get; } = new((Signs.Blade, Signs.Darts), EventPlans.BladeDrum, EventPlans.BladeFinale)
    {
        Lamps = TrialPlans.HallLamps,
        Waves = TrialPlans.HallWaves,
        Hands = TrialPlans.HallHands,
        TrappedHands = TrialPlans.HallTrappedHands,
        Grate = (TrialPlans.HallGrate, null),
    };
}
