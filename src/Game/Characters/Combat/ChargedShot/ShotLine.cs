namespace Quendal.Characters;

/// <summary>A way that a charged shot may take, and what that is worth.</summary>
/// <param name="Aside">How far it passes beside the middle of the target, as a share of its radius.</param>
/// <param name="Worth">0 if nobody is struck.</param>
internal readonly record struct ShotLine(Character? Target, float Aside, float Worth);
