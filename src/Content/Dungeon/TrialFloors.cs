namespace Quendal.Content;

/// <summary>A place's own traps, and the floors with them on which its challenges are fought.</summary>
/// <param name="Traps">One that strikes where it lies, and one that strikes along its row.</param>
/// <param name="HoldOut">For whoever must not be hit.</param>
/// <param name="Finale">Around the lamp that is held.</param>
internal sealed record TrialFloors((char Spot, char Row) Traps, Plan HoldOut, Plan Finale)
{
    /// <summary>Spikes that rise in waves across the hall, and around the lamp without end.</summary>
    public static TrialFloors Spikes { get; } = new((Signs.Spikes, Signs.SpikeRow), EventPlans.Drum, EventPlans.Finale);

    /// <summary>Trunks roll across it in turn from both sides, and the boulders stop them.</summary>
    public static TrialFloors Trunks { get; } = new((Signs.Thorns, Signs.Trunk), EventPlans.TrunkDrum, EventPlans.TrunkFinale);

    /// <summary>Stones fall from a roof that nobody has shored up.</summary>
    public static TrialFloors Stones { get; } = new((Signs.LooseRoof, Signs.Cart), EventPlans.StoneDrum, EventPlans.StoneFinale);

    /// <summary>Pipes let off steam along their rows, and vents between them.</summary>
    public static TrialFloors Steam { get; } = new((Signs.SteamVent, Signs.SteamPipe), EventPlans.SteamDrum, EventPlans.SteamFinale);

    /// <summary>Blades turn around their feet and never rest.</summary>
    public static TrialFloors Blades { get; } = new((Signs.Blade, Signs.Darts), EventPlans.BladeDrum, EventPlans.BladeFinale);
}
