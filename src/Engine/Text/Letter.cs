using System.Numerics;

namespace Quendal.Engine;

/// <summary>A letter in its place.</summary>
/// <param name="Char">The character to draw; spaces are left out.</param>
/// <param name="At">Where its origin stands on the baseline, in the node's own units.</param>
/// <param name="Color">Given by markup; null for the label's own.</param>
public readonly record struct Letter(int Char, Vector2 At, Color? Color);
