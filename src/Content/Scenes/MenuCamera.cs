namespace Quendal.Content;

/// <summary>Looks at the hero before the gate; in a wide window he stands to the left and leaves room for the buttons.</summary>
internal sealed class MenuCamera : Component
{
    /// <summary>From where it looks at something beside the gate: no farther to the right, where the smithy stands. It flies there over the people.</summary>
    private const float VisitHeight = 1.6f, VisitDistance = 4.3f, MostRight = 0.9f, FlightHeight = 1.4f;

    /// <summary>The narrowest window for which the stage does not shrink. The camera steps back for it until all of the hero's clearing is seen.</summary>
    private const float Narrow = 9 / 16f, Clearing = 6.2f;

    private (float Aspect, float Nearness) _shown;
    private Vector3 _visited;
    private float _nearness;

    public static SceneObject Build() => new()
    {
        Name = "Camera",
        Tag = "MainCamera",
        Components = { new Camera { Near = 0.5f, Far = 90, Rests = true }, new MenuCamera() },
    };

    /// <param name="nearness">0 at the hero, 1 at that place.</param>
    public void Visit(Vector3 place, float nearness) => (_visited, _nearness) = (place, nearness);

    protected override void WhenCreated() => Aim();

    protected override void EachFrameLate() => Aim();

    private void Aim()
    {
        var aspect = Screen.Size.X / MathF.Max(Screen.Size.Y, 1);
        if (_shown == (aspect, _nearness))
            return;
        _shown = (aspect, _nearness);
        var wide = ByShape.IsWide;
        var (home, hero) = wide
            ? (new Vector3(0.95f, 1.95f, -9), new Vector3(0.95f, 1.18f, 0))
            : (new Vector3(0, 2, -MathF.Max(9.6f, Clearing / MathF.Max(aspect, Narrow))), new Vector3(0, 0.98f, 0));
        var near = new Vector3(MathF.Min(_visited.X * 0.9f, MostRight), VisitHeight, _visited.Z - VisitDistance);
        Object.Position = Vector3.Lerp(home, near, _nearness) + Vector3.UnitY * FlightHeight * MathF.Sin(_nearness * MathF.PI);
        Object.LookAt(Vector3.Lerp(hero, _visited + Vector3.UnitY, _nearness));
        // the picture shrinks as the stage does, so that the buttons stay beside the hero
        var shrinking = MathF.Max(1, (wide ? 1.6f : Narrow) / aspect);
        var half = MathF.Tan(float.DegreesToRadians(wide ? 27 : 33) / 2) * shrinking;
        Object.Get<Camera>()!.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(half));
    }
}
