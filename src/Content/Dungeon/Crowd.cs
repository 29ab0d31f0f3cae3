namespace Quendal.Content;

/// <summary>Who comes to a challenge, by creature packs drawn by chance: between two large ones a small one with somebody tough in it.</summary>
internal sealed record Crowd(int[] Large, int[] Small);
