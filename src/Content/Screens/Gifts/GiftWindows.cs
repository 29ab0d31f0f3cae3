/*
 * Gathers the windows for gifts, building them anew on each call.
 */
namespace Quendal.Content;

internal static class GiftWindows
{
    public static Node[] Build() =>
    [
        DailyLoginWindow.Build(),
        MagicChestWindow.Build(),
    ];
}
