using System.Collections;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Names a button that has no word on it, once the pointer has rested on it for a moment.</summary>
internal sealed class HoverTip : RestingPointer
{
    /// <summary>Real seconds until it goes again: the cursor of keys and pad stays on a button, and the name may lie over others.</summary>
    private const float Reading = 2.5f;

    private const float Height = 56, Gap = 12;

    private Node? _bubble;

    /// <summary>The key of the text.</summary>
    internal required string Text { get; set; }

    /// <summary>The key of what is added to that, if anything.</summary>
    internal string? More { get; set; }

    /// <summary>It tells of something that only the mouse can do.</summary>
    internal bool IsForMouse { get; init; }

    protected override IEnumerator Explain()
    {
        if (IsForMouse && CursorHome.KeysInUse)
            yield break;
        _bubble = Foreground.Show(new Node
        {
            Name = "Tooltip",
            Components =
            {
                Kit.Drop(18, 12),
                Kit.Layer(Shapes.Box(18), Tones.Edge),
                Kit.Layer(Shapes.Box(14), Tones.Knob, 4),
                new RowLayout { Padding = new Margins(22, 0), Align = Align.Center },
            },
            Children = { Kit.Text(More is null ? Localization.Get(Text) : $"{Localization.Get(Text)}: {Localization.Get(More)}", Fonts.Text, "#3a2458") },
        }.Sized(0, Height), default);

        // towards the middle of the window, and never over its edge
        var button = ((Node)Object).Corners;
        var halfWidth = (_bubble.Rect.Width / 2 + Gap) * Screen.Unit;
        var away = (Height / 2 + Gap) * Screen.Unit;
        var x = MathF.Max(halfWidth, MathF.Min(button.Center.X, Screen.Size.X - halfWidth));
        Foreground.Move(_bubble, new Vector2(x, button.Center.Y > Screen.Size.Y / 2 ? button.LowerLeft.Y - away : button.UpperLeft.Y + away));
        Motions.Appear(_bubble);
        yield return After.RealSeconds(Reading);
        Vanish();
    }

    protected override void Vanish()
    {
        _bubble.OrNull()?.Destroy();
        _bubble = null;
    }
}
