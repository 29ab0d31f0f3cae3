/*
 * Copies title, description and icon from a CurseText controller to the screen; the list entry and
 * the popup share all of it and differ only in type.
 */
using Quendal.Core;

namespace Quendal.UI;

internal abstract class CurseTextView : BaseView
{
    /// <summary>Null in a list that shows only icons.</summary>
    internal Label? _title, _description;

    internal required Image _icon;

    [Controller(localTransform: true)] internal CurseText _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Title, title => _title?.Text = title);
        Bind(_controller.Description, description => _description?.Text = description);
        Bind(_controller.Icon, icon => _icon.Sprite = icon);
    }
}

internal sealed class CurseView : CurseTextView;

internal sealed class GainCurseView : CurseTextView;
