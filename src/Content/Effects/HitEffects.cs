using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>What is seen where a shot ends, by the numbers of the design sheets.</summary>
internal static class HitEffects
{
    /// <summary>Where darkness strikes those around its carrier.</summary>
    public const int Dark = 3;

    /// <summary>Where meteors come down.</summary>
    public const int Fire = 4, Frost = 5, Lightning = 6;

    public static readonly SceneObjectStorage All = new()
    {
        [0] = Hit("Spark", () => Bursts.Spark("#ffd27a")),
        [1] = Hit("Splinter", () => Bursts.Splinter("#c98a50")),
        [2] = Hit("Dust", () => Bursts.Dust("#cdbcc9")),
        [Dark] = Hit("Dark", () => [.. Bursts.Fumes("#4a2a78", 0.7f), Bursts.Wave("#b07aff", 1.2f)]),
        [Fire] = Hit("Fire", () => [.. Bursts.Blast("#ff7a1e", 0.7f), Bursts.Wave("#ffb04a", 1.1f)]),
        [Frost] = Hit("Frost", () => [.. Bursts.Spark("#86e0ff"), .. Bursts.Splinter("#a8ecff"), Bursts.Wave("#86e0ff", 1.1f)]),
        [Lightning] = Hit("Lightning", () => [.. Bursts.Spark("#ffe23f"), .. Bursts.Dust("#cdbcc9"), Bursts.Wave("#ffe23f", 1.1f)]),
    };

    private static Template Hit(string name, Func<Particles[]> look) => new(name, () =>
    {
        var particles = look();
        return new SceneObject { Components = { new BaseHitEffect { _particleSystems = particles }, particles } };
    });
}
