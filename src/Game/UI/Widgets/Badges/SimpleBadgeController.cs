namespace Quendal.UI;

/// <summary>A badge without a rule: the screen that holds it sets it.</summary>
internal sealed class SimpleBadgeController : BaseBadgeController;
