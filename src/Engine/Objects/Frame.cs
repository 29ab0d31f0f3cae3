namespace Quendal.Engine;

/// <summary>One frame, in the order that every rule of the game relies on. Window, tests and tour have no other loop.</summary>
public static class Frame
{
    static Frame() => Statics.OnReset(() => Number = 0);

    /// <summary>Counts frames; the first is 1.</summary>
    public static long Number { get; private set; }

    /// <summary>Everything but drawing.</summary>
    public static void Run()
    {
        if (Host.HasEnded)
            return;
        Number++;

        // callbacks posted since the last frame
        Host.BeginFrame();
        News.Tell();

        // time and input
        Clock.BeginFrame();
        Input.BeginFrame();
        CanvasInput.BeginFrame();

        // start
        Activation.StartNew();

        // physics
        while (Clock.BeginStep())
        {
            Physics.BeginStep();
            Hooks.RunStep();
            Physics.TellTriggers();
            Clock.EndStep();
        }

        // frame
        Crowd.Walk(Clock.Delta);
        Hooks.RunFrame();

        // routines
        Routines.ResumeAll();
        Crowd.KeepApart(Clock.Delta);

        // motion
        Motion.Run();
        Stage.Advance();
        CanvasMotion.Run();

        // late
        Hooks.RunLateFrame();
    }

    /// <summary>Runs only the interface, for the failure screen of a game that has ended.</summary>
    public static void RunInterface()
    {
        Clock.BeginFrame();
        Input.BeginFrame();
        CanvasInput.BeginFrame();
        CanvasMotion.Run();
    }

    /// <summary>The last step before drawing: the layout, then what follows points of the world.</summary>
    public static void BeforeDrawing() => Canvas.Arrange();

    /// <summary>After drawing: destruction, then changes of scenes.</summary>
    public static void End()
    {
        Destruction.Finish();
        Host.EndFrame();
        Scenes.ApplyChanges();
    }
}
