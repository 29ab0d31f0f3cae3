namespace Quendal.Content;

/// <summary>What stands on the workshop's benches.</summary>
internal static partial class Pictures
{
    public static readonly Sprite Anvil = StillLife.Of("Anvil", 18, b =>
    {
        b.Paint(Paints.DarkWood).At().Lathe(10, (0.46f, 0), (0.4f, 0.08f), (0.39f, 0.26f));
        b.Paint("#3f4666", 0.2f).At(0, 0.32f).Box(0.56f, 0.12f, 0.36f, 0.03f, 0.7f, 0.7f);
        b.At(0, 0.45f).Box(0.28f, 0.18f, 0.2f, 0.02f, 1.8f, 1.3f);
        b.Paint("#566084", 0.3f).At(0.04f, 0.61f).Box(0.76f, 0.16f, 0.32f, 0.03f);
        b.At(-0.33f, 0.61f, 0, 0, 0, 90).Lathe(7, (0.085f, 0), (0.06f, 0.16f), (0, 0.32f));
    });
}
