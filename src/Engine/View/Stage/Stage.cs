namespace Quendal.Engine;

/// <summary>All that cameras can see at this moment. Components enter and leave by themselves, so drawing searches nothing.</summary>
internal static class Stage
{
    static Stage() => Statics.OnReset(() =>
    {
        Bodies.Clear();
        Lights.Clear();
        Effects.Clear();
        Cameras.Clear();
        StillVersion++;
    });

    public static readonly Register<Drawable> Bodies = new();

    public static readonly Register<Light> Lights = new();

    public static readonly Register<SceneEffect> Effects = new();

    public static readonly Register<Camera> Cameras = new();

    /// <summary>Rises when something that never moves came or went; cached shadows are then drawn anew.</summary>
    public static int StillVersion { get; set; }

    /// <summary>Advances bodies and effects; part of each frame.</summary>
    public static void Advance()
    {
        for (var i = 0; i < Bodies.Count; i++)
            Bodies[i].Advance(Clock.Delta);
        for (var i = 0; i < Effects.Count; i++)
            Effects[i].Move();
    }
}
