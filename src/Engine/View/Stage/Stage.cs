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

    /// <summary>
    /// Makes what would hold up a frame when a figure is first drawn far away or in a crowd: for all that stands in the scene, hidden or not, and all that
    /// waits for its use.
    /// </summary>
    public static void Prepare()
    {
        var waiting = Scenes.Current.BuiltAhead.Values.SelectMany(ready => ready).SelectMany(made => made.GetBelow<Model>(inactiveToo: true));
        foreach (var model in World.All<Model>(inactiveToo: true).Concat(waiting))
            model.Figure?.Prepare();
    }

    /// <summary>Advances bodies and effects; part of each frame.</summary>
    public static void Advance()
    {
        for (var i = 0; i < Bodies.Count; i++)
            Bodies[i].Advance(Clock.Delta);
        for (var i = 0; i < Effects.Count; i++)
            Effects[i].Move();
    }
}
