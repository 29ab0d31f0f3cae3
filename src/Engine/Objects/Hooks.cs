/*
 * Keeps three separate lists of components and passes over one of them per Run call. Add enters a
 * component by the flags of its kind, and Remove takes it out again. The private structs tell the
 * shared HookList which slot field and which method of the component belong to each list.
 */
namespace Quendal.Engine;

/// <summary>The components that have a physics step, a frame or a late frame hook, by execution order and then order of activation.</summary>
internal static class Hooks
{
    private static readonly HookList<StepCall> Steps = new();
    private static readonly HookList<FrameCall> Frames = new();
    private static readonly HookList<LateCall> LateFrames = new();

    /// <summary>
    /// Clearing also sets the slots of listed components to -1; otherwise Add would take them for
    /// listed and skip them.
    /// </summary>
    static Hooks() => Statics.OnReset(() =>
    {
        Steps.Clear();
        Frames.Clear();
        LateFrames.Clear();
    });

    public static void Add(Component component)
    {
        var kind = component.Kind;
        if (kind.HasStep)
            Steps.Add(component);
        if (kind.HasFrame)
            Frames.Add(component);
        if (kind.HasLateFrame)
            LateFrames.Add(component);
    }

    public static void Remove(Component component)
    {
        // No check of the kind is needed, as a list ignores a component whose slot is negative.
        Steps.Remove(component);
        Frames.Remove(component);
        LateFrames.Remove(component);
    }

    public static void RunStep() => Steps.Run();

    public static void RunFrame() => Frames.Run();

    public static void RunLateFrame() => LateFrames.Run();

    private readonly struct StepCall : IHookCall
    {
        public static string Name => "EachPhysicsStep";

        /// <summary>
        /// Each list has its own field, so a component can be at 5 here and at 0 among the frames.
        /// </summary>
        public static ref int Slot(Component component) => ref component.StepSlot;

        public static void Run(Component component) => component.Step(Clock.Delta);
    }

    private readonly struct FrameCall : IHookCall
    {
        public static string Name => "EachFrame";

        public static ref int Slot(Component component) => ref component.FrameSlot;

        public static void Run(Component component) => component.Frame();
    }

    private readonly struct LateCall : IHookCall
    {
        public static string Name => "EachFrameLate";

        public static ref int Slot(Component component) => ref component.LateSlot;

        public static void Run(Component component) => component.FrameLate();
    }
}

internal interface IHookCall
{
    static abstract string Name { get; }

    /// <summary>
    /// By reference, because the list writes through it: the index on joining or closing gaps, -1
    /// on leaving.
    /// </summary>
    static abstract ref int Slot(Component component);

    static abstract void Run(Component component);
}
