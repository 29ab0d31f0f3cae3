namespace Quendal.UI;

/// <summary>Counts down to the next day's offers.</summary>
internal sealed class DailyShopResetCountdownController : DailyResetCountdownController;
