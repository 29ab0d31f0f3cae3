using Quendal.Core;

namespace Quendal.Content;

/// <summary>A card that stands beside a control as long as the pointer rests there.</summary>
internal sealed class HoverCard : Node
{
    private const float Gap = 16;

    public HoverCard(string name, float width)
    {
        (Name, Active) = (name, false);
        Components.Add(
        [
            Kit.Drop(30, 18),
            Kit.Layer(Shapes.Box(30), Tones.Edge),
            Kit.Layer(Shapes.Box(26), Tones.Sunk.Lower, 4),
            new ColumnLayout { Gap = 12, Stretch = true, Padding = new Margins(26, 24) },
            new FadeGroup { TakesInput = false },
        ]);
        this.Sized(width);
    }

    /// <summary>The object that a scene has for the card: above all its screens.</summary>
    /// <param name="card">The card, or what holds it.</param>
    public static Node Above(string name, Component tip, Node card) =>
        new() { Name = name, Components = { new Canvas { Order = 1500 }, tip }, Children = { card } };

    /// <summary>Towards the middle of the window, and never over its edge.</summary>
    public void ShowBeside(Node control)
    {
        Active = true;
        var place = control.Corners;
        var half = new Vector2(Rect.Width, Rect.Height) / 2 * Screen.Unit;
        var gap = Gap * Screen.Unit;
        var x = place.Center.X > Screen.Size.X / 2 ? place.LowerLeft.X - gap - half.X : place.UpperRight.X + gap + half.X;
        Foreground.Move(this, new Vector2(x, Math.Clamp(place.Center.Y, half.Y + gap, Math.Max(half.Y + gap, Screen.Size.Y - half.Y - gap))));
        Motions.Appear(this);
    }
}
