namespace Quendal.Content;

/// <summary>Lies over a figure of the scene, so that it can be pressed; under the pointer the figure gets an outline. Off, the figure is gone too.</summary>
internal sealed class FigureControl : Button
{
    /// <summary>From the lower left corner of the screen, held at the feet.</summary>
    private static readonly Anchor AtTheFeet = new(Vector2.Zero, Vector2.Zero, new Vector2(0.5f, 0));

    /// <summary>Keys and pad pass by on their way between the buttons, unless he speaks or has a mark over his head.</summary>
    public FigureControl() => Navigation = Navigation.Background;

    internal required SceneObject Body { get; init; }

    /// <summary>Width and height of what can be pressed, in metres.</summary>
    internal required Vector2 Reach { get; init; }

    internal bool Speaks { get; set; }

    internal bool HasMark { get; set; }

    protected override void WhenActive()
    {
        Body.Active = true;
        Node.Anchor = AtTheFeet;
        EachFrameLate();
    }

    protected override void WhenInactive() => Body.OrNull()?.Active = false;

    protected override void EachFrameLate()
    {
        if (Camera.Main is not { } camera)
            return;
        var room = ((Node)Node.Parent!).Rect.Size;
        var (feet, head) = (camera.ToView(Body.Position), camera.ToView(Body.Position + Vector3.UnitY * Reach.Y));
        var height = (head.Y - feet.Y) * room.Y;
        Node.Offset = new Vector2(feet.X, feet.Y) * room;
        Node.Size = new Vector2(height * Reach.X / Reach.Y, height);
        Navigation = Speaks || HasMark ? Navigation.Automatic : Navigation.Background;
    }

    protected override void StateChanged(ControlState state) =>
        Body.Get<Model>()?.Contour = state is ControlState.Highlighted or ControlState.Pressed ? Tones.Gold.Upper : Color.Clear;
}
