namespace Quendal.UI;

/// <summary>Marks where the boosters of a run have their place.</summary>
internal sealed class BoosterInfoController : Component;

internal sealed class BoosterInfoView : Component;
