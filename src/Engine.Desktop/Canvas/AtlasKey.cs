namespace Quendal.Engine.Desktop;

/// <summary>What a cell shows, and in which of its sizes and forms.</summary>
internal readonly record struct AtlasKey(object What, int A, int B, int C = 0);
