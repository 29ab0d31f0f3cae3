namespace Quendal.UI;

/// <summary>The badge that an item's thumbnail sets.</summary>
internal sealed class ItemBadgeController : BaseBadgeController;
