namespace Quendal.Engine;

/// <summary>
/// A piece of behaviour on a scene object. Hooks are called by the engine; each failure is caught on its own and logged with the object's path.
/// </summary>
public abstract partial class Component
{
    private bool _enabled = true;

    protected Component() => Kind = ComponentKind.Of(GetType());

    /// <summary>The object it stands on; set when it is added, and kept after destruction.</summary>
    public SceneObject Object { get; internal set; } = null!;

    /// <summary>False stops frame and physics hooks only: methods, subscriptions, trigger messages and routines go on.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            if (Created)
                Activation.Align(this);
        }
    }

    internal ComponentKind Kind { get; }

    internal bool Created { get; set; }

    /// <summary>Switched on and active in the scene, as far as its hooks know.</summary>
    internal bool Live { get; set; }

    internal bool Started { get; set; }

    internal bool WaitsToStart { get; set; }

    /// <summary>True once its last hooks have begun: no other hook follows, whatever is switched.</summary>
    internal bool Ends { get; set; }

    internal bool Gone { get; set; }

    // indices in the hook lists; -1 while in none
    internal int StepSlot = -1, FrameSlot = -1, LateSlot = -1;

    /// <summary>True for those that must hear of every change of their object's pose, also through a parent.</summary>
    internal virtual bool FollowsPose => false;

    /// <summary>Once, when the object is first active in a scene, even if the component is switched off.</summary>
    protected virtual void WhenCreated() { }

    /// <summary>Each time the component becomes switched on and active in the scene.</summary>
    protected virtual void WhenActive() { }

    /// <summary>Once, when switched on, before its first physics step or frame; never inside the call that made the object.</summary>
    protected virtual void WhenStarted() { }

    /// <summary>Each time it stops being switched on and active.</summary>
    protected virtual void WhenInactive() { }

    /// <summary>Once, only after <see cref="WhenCreated"/>.</summary>
    protected virtual void WhenDestroyed() { }

    protected virtual void EachPhysicsStep(float step) { }

    protected virtual void EachFrame() { }

    protected virtual void EachFrameLate() { }

    protected virtual void WhenEntered(Collider collider) { }

    protected virtual void WhileInside(Collider collider) { }

    protected virtual void WhenLeft(Collider collider) { }

    protected virtual void WhenPaused(bool paused) { }

    protected virtual void WhenFocused(bool focused) { }

    protected virtual void WhenQuitting() { }

    /// <summary>The engine's own components enter and leave their tables here, before the game's hooks run.</summary>
    internal virtual void Joined() { }

    /// <summary>Also called at once when the object is destroyed, while its last hooks wait for the end of the frame.</summary>
    internal virtual void Left() { }

    internal virtual void PoseChanged() { }

    internal virtual void LayerChanged() { }

    internal void Step(float step) => EachPhysicsStep(step);

    internal void Frame() => EachFrame();

    internal void FrameLate() => EachFrameLate();

    /// <summary>Runs one hook; what it throws is logged and goes no further.</summary>
    internal void Call(Hook hook)
    {
        try
        {
            switch (hook)
            {
                case Hook.Created: WhenCreated(); break;
                case Hook.Active: WhenActive(); break;
                case Hook.Started: WhenStarted(); break;
                case Hook.Inactive: WhenInactive(); break;
                case Hook.Destroyed: WhenDestroyed(); break;
                case Hook.Paused: WhenPaused(true); break;
                case Hook.Resumed: WhenPaused(false); break;
                case Hook.Focused: WhenFocused(true); break;
                case Hook.Unfocused: WhenFocused(false); break;
                case Hook.Quitting: WhenQuitting(); break;
            }
        }
        catch (Exception failure)
        {
            Report(hook.ToString(), failure);
        }
    }

    /// <summary>Tells a trigger's component of a collider.</summary>
    internal void Call(TriggerMessage message, Collider collider)
    {
        try
        {
            switch (message)
            {
                case TriggerMessage.Entered: WhenEntered(collider); break;
                case TriggerMessage.Inside: WhileInside(collider); break;
                case TriggerMessage.Left: WhenLeft(collider); break;
            }
        }
        catch (Exception failure)
        {
            Report(message.ToString(), failure);
        }
    }

    internal void Report(string what, Exception failure) => Log.Error($"{Object?.Path ?? "(loose)"} ({GetType().Name}, {what})", failure);

    public override string ToString() => $"{Object?.Path ?? "(loose)"} ({GetType().Name})";
}

internal enum Hook { Created, Active, Started, Inactive, Destroyed, Paused, Resumed, Focused, Unfocused, Quitting }

internal enum TriggerMessage { Entered, Inside, Left }
