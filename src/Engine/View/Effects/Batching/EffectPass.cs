namespace Quendal.Engine;

/// <summary>The order in which effects are drawn.</summary>
internal enum EffectPass { Ground, Air, Front }
