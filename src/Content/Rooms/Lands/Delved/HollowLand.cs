namespace Quendal.Content;

/// <summary>Something grown, on whose floor nobody has laid a stone: it has one flowing outline.</summary>
internal abstract class HollowLand(Plan plan, DeepPalette palette, int seed) : DelvedLand(plan, palette, seed)
{
    private readonly List<Vector2> _lit = [];

    /// <summary>What the floor is made of, from its edge downwards.</summary>
    protected abstract Ledge[] Flank { get; }

    protected override Field Shore => Outline;

    protected abstract Vector3 Earth(Vector2 at);

    /// <param name="height">The most that hides nobody.</param>
    /// <param name="isRailed">Whether it stops shots, and not only feet.</param>
    protected abstract void Kerb(Vector2 from, Vector2 to, float height, bool isRailed);

    /// <summary>What lies on the floor.</summary>
    protected abstract void Pattern();

    /// <summary>What stands around it.</summary>
    protected abstract void Surroundings();

    protected override void LayGround()
    {
        LayIsland(Earth, Flank, (from, to, height, isRailed) =>
        {
            Kerb(from, to, height, isRailed);
            var at = (from + to) / 2;
            if (!isRailed || height < 0.8f || Inland(at.Y, 1) < 0.9f || _lit.Exists(other => Vector2.Distance(other, at) < 4.6f))
                return;
            Post(at - Shore.Slope(at) * 0.35f, height, isLit: true);
            _lit.Add(at);
        });
        Pattern();
        Surroundings();
    }

    protected sealed override void Tile(Vector2 at)
    {
    }

    protected sealed override void Edge(bool isRailed, float height, float lift)
    {
    }

    protected sealed override void Country(Vector2 at, float room)
    {
    }
}
