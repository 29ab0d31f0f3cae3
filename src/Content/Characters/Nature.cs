namespace Quendal.Content;

/// <summary>What a creature is like to the ear.</summary>
internal enum Nature { Soft, Plated, Stone, Boss, Pocketer }
