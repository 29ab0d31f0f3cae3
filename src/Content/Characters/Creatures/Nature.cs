namespace Quendal.Content;

/// <summary>Which set of sounds a creature uses.</summary>
internal enum Nature { Soft, Plated, Stone, Wood, Fish, Eye, Boss, Pocketer }
