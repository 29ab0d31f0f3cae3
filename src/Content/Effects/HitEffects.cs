using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Bursts that play once: where a shot ends, by the numbers of the design sheets, and for kills and other events of a fight.</summary>
internal static class HitEffects
{
    public const int Spark = 0, Dust = 2;

    /// <summary>Where darkness strikes those around its carrier.</summary>
    public const int Dark = 3;

    /// <summary>Where meteors come down.</summary>
    public const int Fire = 4, Frost = 5, Lightning = 6;

    /// <summary>The first particles of these are chips, which take the colour of what broke.</summary>
    public const int Kill = 7, Shatter = 8, BossBursts = 9;

    public const int BossWakes = 10, BossCracks = 11, PowerUp = 12, Flare = 13;

    /// <summary>A charged shot leaves the hero, and what it does to each whom it flies through.</summary>
    public const int ChargeLeaves = 14, ChargeHits = 15;

    /// <summary>Where a slow and hard shot ends.</summary>
    public const int HeavyHit = 16;

    /// <summary>A rare power-up, beside what is seen of each.</summary>
    public const int RarePowerUp = 19;

    /// <summary>The moment at which a charge is full, and what is left of one that was given up.</summary>
    public const int ChargeFull = 17, ChargeLost = 18;

    /// <summary>A charged shot strikes whoever sees stars.</summary>
    public const int StarsBurst = 20;

    /// <summary>The last spark is lit, and a charged shot takes all along.</summary>
    public const int SparksFull = 21, MightyShotLeaves = 22;

    /// <summary>A charge that was let go throws back whoever stands close.</summary>
    public const int AirRing = 23;

    /// <summary>Where a hero's plain shot strikes, in the colours of the three.</summary>
    public const int BoltHits = 24, OreHits = 25, PealHits = 26;

    /// <summary>The end of the elite who led a room: half as great as that of a boss.</summary>
    public const int LeaderBursts = 27;

    /// <summary>A charged shot breaks off what a creature was about to do.</summary>
    public const int BlowBreaks = 28;

    /// <summary>The hero's blade strikes whoever winds up for a blow.</summary>
    public const int Caught = 29;

    /// <summary>A thrust has gone home, a sweep all round, and a hammer has come down.</summary>
    public const int ThrustLands = 30, SweepLands = 31, HammerLands = 32;

    /// <summary>A creature gets its breath back while the hero gets up.</summary>
    public const int Recovers = 33;

    /// <summary>A charged shot fells somebody, or goes through several.</summary>
    public const int Feat = 34;

    /// <summary>Lights that were shut in rise and are free.</summary>
    public const int LampsLeave = 35;

    /// <summary>A creature has come out of the floor.</summary>
    public const int ComesUp = 36;

    public static readonly SceneObjectStorage All = new()
    {
        [Spark] = Hit("Spark", () => Bursts.Spark("#ffd27a")),
        [1] = Hit("Splinter", () => Bursts.Splinter("#c98a50")),
        [Dust] = Hit("Dust", () => Bursts.Dust("#cdbcc9")),
        [Dark] = Hit("Dark", () => [.. Bursts.Fumes("#4a2a78", 0.7f), Bursts.Wave("#b07aff", 1.2f)]),
        [Fire] = Hit("Fire", () => [.. Bursts.Blast("#ff7a1e", 0.7f), Bursts.Wave("#ffb04a", 1.1f)]),
        [Frost] = Hit("Frost", () => [.. Bursts.Spark("#86e0ff"), .. Bursts.Splinter("#a8ecff"), Bursts.Wave("#86e0ff", 1.1f)]),
        [Lightning] = Hit("Lightning", () => [.. Bursts.Spark("#ffe23f"), .. Bursts.Dust("#cdbcc9"), Bursts.Wave("#ffe23f", 1.1f)]),
        [Kill] = Hit("Kill", () => [Bursts.Chips(10), Bursts.Billow("#4a2c88", 4, 0.9f), Bursts.Flash("#fff6e0", 0.8f, 0.12f)]),
        [Shatter] = Hit("Shatter", () => [Bursts.Chips(16, 1.3f), .. Bursts.Dust("#e8d0b0"), Bursts.Flash("#ffe0a0", 1.1f, 0.12f)]),
        [BossBursts] = Hit("Boss bursts", () =>
            [Bursts.Chips(36, 1.9f), Bursts.Billow("#6a3cb8", 12, 2.4f), Bursts.Wave("#ffd08a", 6), Bursts.Flash("#fff0c8", 4, 0.3f)]),
        [LeaderBursts] = Hit("Leader bursts", () =>
        [
            Bursts.Chips(22, 1.5f), Bursts.Billow("#6a3cb8", 7, 1.6f), Bursts.Stars("#ffd84a", 18), Bursts.Wave("#ffd08a", 4),
            Bursts.Flash("#fff0c8", 2.8f, 0.26f),
        ]),
        [BossWakes] = Hit("Boss wakes", () => [Bursts.DustRing(), Bursts.Wave("#f0e0d0", 5)]),
        [BossCracks] = Hit("Boss cracks", () => [Bursts.Shafts("#ffd27a", BossPaint.End)]),
        [PowerUp] = Hit("Power-up", () => [.. Bursts.Column("#ffe08a"), .. Bursts.Rising("#ffe08a"), Bursts.Wave("#ffe08a", 2.2f)]),
        [RarePowerUp] = Hit("Rare power-up", () =>
            [Bursts.Stars("#ffe08a", 34), Bursts.Flash("#fff0c8", 3.4f, 0.3f), Bursts.Shafts("#ffd27a", 1.2f), Bursts.DustRing(), Bursts.Wave("#ffd08a", 6)]),
        [Flare] = Hit("Flare", () => [.. Bursts.Flames("#ffc44a", 7), Bursts.Flash("#ffc46a", 1.9f, 0.7f)]),
        [ChargeLeaves] = Hit("Charge leaves", () => [Bursts.Wave("#ffc46a", 2.8f), Bursts.Flash("#fff0c8", 2, 0.16f), .. Bursts.Dust("#ffe0b0")]),
        [ChargeHits] = Hit("Charge hits", () => [.. Bursts.Blast("#ff8a2c", 0.5f), Bursts.Wave("#ffd27a", 1)]),
        [ChargeFull] = Hit("Charge full", () => [Bursts.Wave("#ffe9a8", 1.9f), Bursts.Flash("#fff4d0", 1.9f, 0.2f), .. Bursts.Rising("#ffe08a")]),
        [ChargeLost] = Hit("Charge lost", () => [.. Bursts.Dust("#c8c4d8"), Bursts.Wave("#a8a4b8", 1.5f)]),
        [StarsBurst] = Hit("Stars burst", () =>
        [
            Bursts.Chips(22, 1.5f), Bursts.Stars("#ffd84a", 26), Bursts.Shafts("#ffe08a", 0.6f), Bursts.Wave("#ffd84a", 5),
            Bursts.Flash("#fff0c8", 3.6f, 0.22f),
        ]),
        [SparksFull] = Hit("Sparks full", () => [Bursts.Wave(SparkLights.Shine, 1.7f), .. Bursts.Rising(SparkLights.Shine)]),
        [MightyShotLeaves] = Hit("Mighty shot leaves", () =>
            [Bursts.Wave("#ffc46a", 4.4f), Bursts.Wave("#fff0c8", 2.6f), Bursts.Flash("#fff0c8", 3.4f, 0.22f), Bursts.DustRing(), Bursts.Stars("#ffd84a", 16)]),
        [AirRing] = Hit("Air ring", () => [Bursts.Wave("#f2f8ff", 3.2f), Bursts.Wave("#bfe4ff", 2.4f)]),
        [BoltHits] = Hit("Bolt hits", () => Bursts.Smash("#ffc44a")),
        [OreHits] = Hit("Ore hits", () => Bursts.Smash("#3fe0f4")),
        [PealHits] = Hit("Peal hits", () => Bursts.Smash("#a9b4ff")),
        [BlowBreaks] = Hit("Blow breaks", () =>
            [Bursts.Stars("#ff5a3c", 12), .. Bursts.Splinter("#ff8a5a"), Bursts.Wave("#fff0c8", 2.6f), Bursts.Flash("#fff0c8", 1.8f, 0.16f)]),
        [Caught] = Hit("Caught", () =>
        [
            Bursts.Stars("#ffd84a", 24), .. Bursts.Spark("#ffd27a"), Bursts.Wave("#ffd34d", 3.6f), Bursts.Wave("#fff0c8", 2),
            Bursts.Flash("#fff0c8", 2.8f, 0.2f),
        ]),
        [Feat] = Hit("Feat", () =>
            [Bursts.Shafts("#ffe08a", 0.35f), Bursts.Stars("#ffd84a", 14), Bursts.Wave("#ffd27a", 3.4f), Bursts.Flash("#fff0c8", 2, 0.16f)]),
        [ThrustLands] = Hit("Thrust lands", () => [.. Bursts.Smash("#ffd27a"), Bursts.Stars("#fff0c8", 8), Bursts.Flash("#fff0c8", 1.5f, 0.12f)]),
        [SweepLands] = Hit("Sweep lands", () => [Bursts.Wave("#ffcf7a", 2.9f), Bursts.Wave("#fff0c8", 2.2f)]),
        [HammerLands] = Hit("Hammer lands", () =>
            [Bursts.DustRing(), Bursts.Wave("#ffb04a", 2.4f), .. Bursts.Splinter("#c9b8d8"), Bursts.Flash("#fff0c8", 1.3f, 0.12f)]),
        [Recovers] = Hit("Recovers", () => Bursts.Carried([.. Bursts.Column("#6dff8a"), .. Bursts.Rising("#8dffa4"), Bursts.Wave("#6dff8a", 1.6f)])),
        [LampsLeave] = Hit("Lamps leave", () =>
        [
            new()
            {
                Burst = 14, Rate = 30, Duration = 0.4f, Radius = 0.4f, Direction = Vector3.UnitY, Spread = 1.6f, Speed = (9, 16), Life = (1, 1.6f),
                Size = (0.55f, 0.9f), EndSize = 0.4f, Color = "#ffb43c", EndColor = "#ff9a2cb0", Pull = new Vector3(0, 3, 0), Drag = 3.5f,
            },
        ]),
        [ComesUp] = Hit("Comes up", () => [Bursts.Chips(12), .. Bursts.Dust("#cdbcc9")]),
        [HeavyHit] = Hit("Heavy hit", () => [.. Bursts.Spark("#ffd27a"), Bursts.Flash("#fff0c8", 0.9f, 0.14f), Bursts.Wave("#ffe0a0", 1)]),
    };

    private static Template Hit(string name, Func<Particles[]> look) => new(name, () =>
    {
        var particles = look();
        var waves = new FaintWaves { _waves = Array.FindAll(particles, static one => one is { Flat: true, Shape: EffectShape.Ring }) };
        return new SceneObject { Components = { new BaseHitEffect { _particleSystems = particles }, waves, particles } };
    });
}
