namespace Quendal.Engine;

/// <summary>What the strokes of the letters are drawn with. Lengths in thousandths of the text size.</summary>
/// <param name="Width">Thickness of upright strokes.</param>
/// <param name="Flat">Thickness of level strokes as a part of Width.</param>
/// <param name="End">Form of stroke ends and corners: 2 is round, 3 a soft square, 6 nearly cut off.</param>
/// <param name="Space">Room added on both sides of every letter.</param>
/// <param name="Flare">How much free stroke ends widen, as a part of Width.</param>
public sealed record Pen(float Width, float Flat = 0.9f, float End = 2.3f, float Space = 0, float Flare = 0);
