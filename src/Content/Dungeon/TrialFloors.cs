namespace Quendal.Content;

/// <summary>The floors on which a place's challenges are fought, each with the traps that live there.</summary>
/// <param name="HoldOut">For whoever must not be hit.</param>
/// <param name="Finale">Around the lamp that is held.</param>
internal sealed record TrialFloors(Plan HoldOut, Plan Finale)
{
    /// <summary>Spikes that rise in rings with each wave, and around the lamp without end.</summary>
    public static TrialFloors Spikes { get; } = new(EventPlans.Drum, EventPlans.Finale);

    /// <summary>Trunks roll across it in turn from both sides, and the boulders stop them.</summary>
    public static TrialFloors Trunks { get; } = new(EventPlans.TrunkDrum, EventPlans.TrunkFinale);

    /// <summary>Stones fall from a roof that nobody has shored up.</summary>
    public static TrialFloors Stones { get; } = new(EventPlans.StoneDrum, EventPlans.StoneFinale);

    /// <summary>Pipes let off steam along their rows, and vents between them.</summary>
    public static TrialFloors Steam { get; } = new(EventPlans.SteamDrum, EventPlans.SteamFinale);

    /// <summary>Blades turn around their feet and never rest.</summary>
    public static TrialFloors Blades { get; } = new(EventPlans.BladeDrum, EventPlans.BladeFinale);
}
