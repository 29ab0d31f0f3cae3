namespace Quendal.Content;

/// <summary>Looks at the hero before the gate; in a wide window he stands to the left and leaves room for the buttons.</summary>
internal sealed class MenuCamera : Component
{
    private float _aspect;

    public static SceneObject Build() => new() { Name = "Camera", Tag = "MainCamera", Components = { new Camera { Near = 0.5f, Far = 90 }, new MenuCamera() } };

    protected override void WhenCreated() => Aim();

    protected override void EachFrameLate() => Aim();

    private void Aim()
    {
        var aspect = Screen.Size.X / MathF.Max(Screen.Size.Y, 1);
        if (_aspect == aspect)
            return;
        _aspect = aspect;
        var wide = ByShape.IsWide;
        Object.Position = wide ? new Vector3(0.95f, 1.95f, -9) : new Vector3(0, 1.9f, -9.6f);
        Object.LookAt(wide ? new Vector3(0.95f, 1.18f, 0) : new Vector3(0, 1.06f, 0));
        // the picture shrinks as the stage does, so that the buttons stay beside the hero
        var shrinking = MathF.Max(1, (wide ? 1.6f : 9 / 16f) / aspect);
        var half = MathF.Tan(float.DegreesToRadians(wide ? 27 : 33) / 2) * shrinking;
        Object.Get<Camera>()!.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(half));
    }
}
