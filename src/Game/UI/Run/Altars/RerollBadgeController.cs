namespace Quendal.UI;

/// <summary>The count on a reroll's button, which <see cref="RerollView"/> sets.</summary>
internal sealed class RerollBadgeController : BaseBadgeController;
