namespace Quendal.Content;

/// <summary>By what each boss's death is remembered.</summary>
internal static class LastMoments
{
    /// <summary>Both halves of his gate fall off their hinges, and then the stone off his head.</summary>
    public static LastMoment Unhinged() => new()
    {
        Beats =
        [
            new(0.12f, Sounds.DoorOpen, HitEffects.Spark, IsHigh: true),
            new(0.5f, Sounds.GateFalls, HitEffects.HammerLands),
            new(0.62f, Sounds.GateFalls, HitEffects.HammerLands),
            new(0.86f, Sounds.HitStone, HitEffects.Dust),
        ],
    };

    /// <summary>He opens his hollow, and all the lamps that he has kept there fly away.</summary>
    public static LastMoment LampsLeave() => new() { Beats = [new(0.24f, Sounds.Holy, HitEffects.LampsLeave, IsHigh: true)] };

    /// <summary>His dial falls off, and spins on the floor as a coin does.</summary>
    public static LastMoment DialDrops() => new()
    {
        Beats = [new(0.1f, Sounds.LockOpen, HitEffects.Spark, IsHigh: true), new(0.3f, Sounds.DialSpins, HitEffects.Dust)],
    };

    /// <summary>Her drill sticks in the floor, and she goes round it.</summary>
    public static LastMoment DrillSticks() => new()
    {
        Beats = [new(0.2f, Sounds.DrillSticks, HitEffects.HammerLands), new(0.88f, Sounds.DishCrash, HitEffects.Dust)],
    };

    /// <summary>He bows, and then nobody is in his coat.</summary>
    public static LastMoment Bow() => new() { Beats = [new(0.6f, Sounds.DishCrash, HitEffects.Dust), new(0.62f, null, HitEffects.Dark)] };

    /// <summary>He goes out, and for a moment all is dark.</summary>
    public static LastMoment GoesOut() => new()
    {
        Coat = "#120c26e8",
        Burst = HitEffects.RarePowerUp,
        GoesOut = true,
        Beats = [new(0.3f, Sounds.LampGoesOut, HitEffects.ChargeLost, IsHigh: true)],
    };
}
