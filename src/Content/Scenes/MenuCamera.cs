namespace Quendal.Content;

/// <summary>Looks at the hero before the gate; in a wide window he stands to the left and leaves room for the buttons.</summary>
internal sealed class MenuCamera : Component
{
    private bool? _wide;

    public static SceneObject Build() => new() { Name = "Camera", Tag = "MainCamera", Components = { new Camera { Near = 0.5f, Far = 90 }, new MenuCamera() } };

    protected override void WhenCreated() => Aim();

    protected override void EachFrameLate() => Aim();

    private void Aim()
    {
        var wide = Screen.Size.X > Screen.Size.Y;
        if (_wide == wide)
            return;
        _wide = wide;
        Object.Position = wide ? new Vector3(0.95f, 1.95f, -9) : new Vector3(0, 1.9f, -9.6f);
        Object.LookAt(wide ? new Vector3(0.95f, 1.18f, 0) : new Vector3(0, 1.06f, 0));
        Object.Get<Camera>()!.FieldOfView = wide ? 27 : 33;
    }
}
