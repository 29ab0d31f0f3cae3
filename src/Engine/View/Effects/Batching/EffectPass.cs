namespace Quendal.Engine;

/// <summary>The order in which effects are drawn. What covers the whole floor is plain colour, without any shape of the sheet: that costs least.</summary>
internal enum EffectPass { Floor, Ground, Air, Goal, Front }
