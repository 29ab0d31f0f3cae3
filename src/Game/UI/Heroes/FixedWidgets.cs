namespace Quendal.UI;

internal static class FixedWidgets
{
    /// <summary>Hands the entries to a screen's fixed row of widgets in order. Spare widgets are hidden; spare entries are not shown.</summary>
    public static void Fill<TWidget, TEntry>(this IReadOnlyList<TWidget> widgets, IReadOnlyList<TEntry> entries, Action<TWidget, TEntry> fill)
        where TWidget : Component
    {
        for (var i = 0; i < widgets.Count; i++)
        {
            if (i < entries.Count)
                fill(widgets[i], entries[i]);
            widgets[i].Object.Active = i < entries.Count;
        }
    }
}
