namespace Quendal.Content;

/// <summary>What is only seen in the town.</summary>
internal static partial class PropModels
{
    /// <summary>What a hero stands on in a showcase; its top is at height 0.</summary>
    public static Figure Pedestal => field ??= Figure.Solid("Pedestal", b =>
    {
        b.Paint("#6f6078").At(0, -0.2f).Lathe(22, (0.86f, 0), (0.9f, 0.05f), (0.88f, 0.15f), (0.8f, 0.19f));
        b.Paint(Paints.Gold, 0.6f).At().Lathe(22, (0.76f, -0.02f), (0.76f, -0.004f), (0.72f, -0.002f));
        b.Paint("#8d7a86").At().Lathe(22, (0.7f, -0.02f), (0.7f, 0), (0.66f, 0.004f));
    });
}
