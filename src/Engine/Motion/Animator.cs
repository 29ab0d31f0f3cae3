namespace Quendal.Engine;

/// <summary>
/// Chooses what a body does from named switches, numbers and triggers. Names that no state knows do nothing, so one set of rules serves all bodies.
/// It begins anew each time it becomes active.
/// </summary>
public sealed class Animator : Moving
{
    private readonly Dictionary<string, float> values = [];
    private readonly EffectRun carryingRun, actingRun;
    private AnimatorState? chosen, carrying, acting;
    private float carried, acted;

    public Animator()
    {
        carryingRun = new EffectRun(this);
        actingRun = new EffectRun(this);
    }

    public IReadOnlyList<AnimatorState> States { get; set; } = [];

    public IPosable? Body { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>Goes on while the game stands still.</summary>
    public bool RealTime { get; set; }

    /// <summary>The name of the base state, which drives the whole body.</summary>
    public string State => carrying?.Name ?? "";

    public bool Has(string name) => Find(name, static (state, name) => state.Knows(name)) != null;

    public void Set(string name, bool value) => Set(name, value ? 1f : 0f);

    public void Set(string name, float value)
    {
        if (Has(name))
            values[name] = value;
    }

    public void Fire(string name)
    {
        if (chosen?.Until is { } end)
        {
            if (end != name)
                return;
            chosen = null;
        }
        if (Find(name, static (state, name) => state.On == name) is { } state)
            Begin(state);
    }

    /// <summary>Enters a state whatever its conditions say; it lasts until a trigger or another call.</summary>
    public void Play(string state)
    {
        if (Find(state, static (candidate, name) => candidate.Name == name) is { } found)
            Begin(found);
    }

    internal override void Joined()
    {
        base.Joined();
        values.Clear();
        chosen = carrying = acting = null;
        Choose();
    }

    internal override void Move()
    {
        Choose();
        var seconds = (RealTime ? Clock.RealDelta : Clock.Delta) * Speed;
        if (carrying is { } state)
        {
            var pace = state.SpeedBy is { } name && values.TryGetValue(name, out var by) ? by : 1;
            carried += seconds * pace;
            if (Body is { } body)
                body.Speed = pace;
            carryingRun.Follow(state.Effects, carried);
        }
        if (acting is { } act)
        {
            acted += seconds;
            if (actingRun.Follow(act.Effects, acted) && acted >= act.Seconds)
                acting = null;
        }
        Body?.Advance(seconds);
    }

    private void Begin(AnimatorState state)
    {
        if (state.Seconds <= 0)
        {
            chosen = state;
            carrying = null;
            Choose();
            return;
        }
        (acting, acted) = (state, 0);
        actingRun.Rewind(state.Effects);
        Body?.Play(state.Clip, state.Seconds);
    }

    /// <summary>What was chosen by name or trigger, else the last state whose switch is set, else the first.</summary>
    private void Choose()
    {
        var next = chosen;
        for (var i = States.Count - 1; i >= 0 && next == null; i--)
        {
            if (States[i].While is { } name && values.GetValueOrDefault(name) != 0)
                next = States[i];
        }
        next ??= States.Count > 0 ? States[0] : null;
        if (next == carrying || next == null)
            return;
        (carrying, carried) = (next, 0);
        carryingRun.Rewind(next.Effects);
        Body?.Play(next.Clip);
    }

    private AnimatorState? Find(string name, Func<AnimatorState, string, bool> matches)
    {
        for (var i = 0; i < States.Count; i++)
            if (matches(States[i], name))
                return States[i];
        return null;
    }
}
