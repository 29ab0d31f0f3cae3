namespace Quendal.Content;

/// <summary>Where the court has no corners: its floor is drawn in one line.</summary>
internal abstract class RoundLand(Plan plan, CastlePalette palette, int seed) : CastleLand(plan, palette, seed)
{
    private readonly List<Vector2> _lit = [];

    protected abstract Ledge[] Flank { get; }

    protected override Field Shore => Outline;

    protected override void LayGround() => LayIsland(Earth, Flank, (from, to, height, isRailed) =>
    {
        Kerb(from, to, height, isRailed);
        var at = (from + to) / 2;
        if (!isRailed || height < 0.8f || Inland(at.Y, 1) < 0.9f || _lit.Exists(other => Vector2.Distance(other, at) < 4.6f))
            return;
        Post(at - Shore.Slope(at) * 0.3f, 0.9f, isLit: true);
        _lit.Add(at);
    });

    protected abstract Vector3 Earth(Vector2 at);

    /// <param name="height">The most that hides nobody.</param>
    /// <param name="isRailed">Whether it stops shots, and not only feet.</param>
    protected abstract void Kerb(Vector2 from, Vector2 to, float height, bool isRailed);
}
