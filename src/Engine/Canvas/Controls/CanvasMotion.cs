namespace Quendal.Engine;

/// <summary>A control that is being animated.</summary>
internal interface IMoving
{
    /// <summary>Advances by that many real seconds; returns false once it is at rest.</summary>
    bool Move(float seconds);
}

/// <summary>The small motions of controls, in real time: they go on while the game stands still. Controls at rest cost nothing.</summary>
internal static class CanvasMotion
{
    private static readonly List<Component> Moving = [];

    static CanvasMotion() => Statics.OnReset(Moving.Clear);

    public static void Start<T>(T control) where T : Component, IMoving
    {
        if (control.Live && !Moving.Contains(control))
            Moving.Add(control);
    }

    public static void Run()
    {
        for (var i = 0; i < Moving.Count; i++)
        {
            var control = Moving[i];
            if (!control.Live || !MoveOne(control))
                Moving.RemoveAt(i--);
        }
    }

    private static bool MoveOne(Component control)
    {
        try
        {
            return ((IMoving)control).Move(Clock.RealDelta);
        }
        catch (Exception failure)
        {
            control.Report("motion", failure);
            return false;
        }
    }
}
