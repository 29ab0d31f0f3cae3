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

    /// <summary>Towards the middle of the window, and never over its edge: where the sides are too narrow, it stands above the control or below it.</summary>
    public void ShowBeside(Node control)
    {
        Active = true;
        var (place, window) = (control.Corners, Screen.Size);
        var gap = Gap * Screen.Unit;
        var half = new Vector2(Rect.Width, Rect.Height) / 2 * Screen.Unit;
        var (isRight, isHigh) = (place.Center.X > window.X / 2, place.Center.Y > window.Y / 2);
        var at = new Vector2(isRight ? place.LowerLeft.X - gap - half.X : place.UpperRight.X + gap + half.X, place.Center.Y);
        if (at.X < half.X || at.X > window.X - half.X)
            at = new Vector2(place.Center.X, isHigh ? place.LowerLeft.Y - gap - half.Y : place.UpperRight.Y + gap + half.Y);
        var nearest = half + new Vector2(gap);
        Foreground.Move(this, Vector2.Clamp(at, nearest, Vector2.Max(nearest, window - nearest)));
        Motions.Appear(this);
    }
}
