namespace Quendal.Core;

internal static class UIHelper
{
    /// <summary>The player is typing: keys belong to the text field.</summary>
    public static bool IsUIElementActive => CanvasInput.Selected?.Get<TextField>() is not null;
}
