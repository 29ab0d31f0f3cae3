using System.Text.RegularExpressions;
using Quendal.Core;

namespace Playing;

/// <summary>Throws what is plainly wrong with the screen, however the player got there.</summary>
internal static partial class Glance
{
    public static void Check()
    {
        var windows = Session.Get<WindowManager>()?.OpenedWindows ?? [];
        if (windows.CountBy(window => window.ID).FirstOrDefault(window => window.Value > 1).Key is { } twice)
            throw new InvalidOperationException($"Opened twice: {twice}");
        if (World.All<Label>().Find(label => Nonsense().IsMatch(label.Text) && label.Object.GetAbove<TextField>() is null) is { } garbled)
            throw new InvalidOperationException($"Nonsense on the screen: \"{garbled.Text}\" in {garbled.Object.Path}");
    }

    /// <summary>Matches NaN, a parameter that was not filled in, the key of a text, a time below 0.</summary>
    [GeneratedRegex(@"NaN|∞|\{\[?\w+\]?\}|^[a-z_]{2,}/[a-z_0-9]+$|(^|\s)-\d+(:| ?[dhms]\b)|:-\d")]
    private static partial Regex Nonsense();
}
