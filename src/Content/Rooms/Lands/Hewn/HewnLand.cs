namespace Quendal.Content;

/// <summary>What the miners have cut or built in square cells, floor and country alike.</summary>
internal abstract class HewnLand(Plan plan, MinePalette palette, int seed) : CellLand(plan, palette, seed)
{
    protected MinePalette Colours { get; } = palette;

    protected override Vector3 Distance => new(0.42f, 0.46f, 0.56f);

    protected override (string Deep, string Shallow) Pool => ("#0c2c40", "#1c5468");

    protected override Vector3 PoolSide => Tone(Colours.DarkRock) * 0.7f;

    protected override void Dress()
    {
        base.Dress();
        Bedrock(-2.6f, Tone(Colours.DarkRock));
        Shimmer(Scatter(1.3f, at => ToPit[at] < -0.5f && MathF.Abs(at.X) < 15), WaterLevel + 0.02f, ((Color)Colours.Ore).Fade(0.4f));
    }
}
