namespace Quendal.Core;

/// <summary>The graphics levels, the cheapest first.</summary>
public enum GraphicsQuality { Low, Medium, High }
