namespace Quendal.Content;

/// <summary>An island in the deep whose outline has grown and was not built.</summary>
internal abstract class IslandLand(Plan plan, LampPalette palette, int seed) : LampLand(plan, palette, seed)
{
    /// <summary>What the island is made of, from its edge downwards.</summary>
    protected abstract Ledge[] Flank { get; }

    protected override Field Shore => Outline;

    protected override void LayGround() => LayIsland(Earth, Flank, Kerb);

    protected abstract Vector3 Earth(Vector2 at);

    /// <param name="height">The most that hides nobody.</param>
    /// <param name="isRailed">Whether it stops shots, and not only feet.</param>
    protected abstract void Kerb(Vector2 from, Vector2 to, float height, bool isRailed);
}
