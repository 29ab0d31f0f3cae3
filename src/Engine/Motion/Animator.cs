namespace Quendal.Engine;

/// <summary>
/// Chooses what a body does from named switches, numbers and triggers. Names that no state knows do nothing, so one set of rules serves all bodies.
/// It begins anew each time it becomes active.
/// </summary>
public sealed class Animator : Moving
{
    private readonly Dictionary<string, float> _values = [];
    private readonly EffectRun _carryingRun, _actingRun;
    private AnimatorState? _chosen, _carrying, _acting;
    private float _carried, _acted;

    public Animator()
    {
        _carryingRun = new EffectRun(this);
        _actingRun = new EffectRun(this);
    }

    public IReadOnlyList<AnimatorState> States { get; set; } = [];

    public IPosable? Body { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>Goes on while the game stands still.</summary>
    public bool RealTime { get; set; }

    /// <summary>The name of the base state, which drives the whole body.</summary>
    public string State => _carrying?.Name ?? "";

    public bool Has(string name) => Find(name, static (state, name) => state.Knows(name)) is not null;

    public void Set(string name, bool value) => Set(name, value ? 1f : 0f);

    public void Set(string name, float value)
    {
        if (Has(name))
            _values[name] = value;
    }

    public void Fire(string name)
    {
        if (_chosen?.Until is { } end)
        {
            if (end != name)
                return;
            _chosen = null;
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
        _values.Clear();
        _chosen = _carrying = _acting = null;
        Choose();
    }

    internal override void Move()
    {
        Choose();
        var seconds = (RealTime ? Clock.RealDelta : Clock.Delta) * Speed;
        if (_carrying is { } state)
        {
            var pace = state.SpeedBy is { } name && _values.TryGetValue(name, out var by) ? by : 1;
            _carried += seconds * pace;
            if (Body is { } body)
                body.Speed = pace;
            _carryingRun.Follow(state.Effects, _carried);
        }
        if (_acting is { } act)
        {
            _acted += seconds;
            if (_actingRun.Follow(act.Effects, _acted) && _acted >= act.Seconds)
                _acting = null;
        }
        Body?.Advance(seconds);
    }

    private void Begin(AnimatorState state)
    {
        if (state.Seconds <= 0)
        {
            _chosen = state;
            _carrying = null;
            Choose();
            return;
        }
        (_acting, _acted) = (state, 0);
        _actingRun.Rewind(state.Effects);
        Body?.Play(state.Clip, state.Seconds);
    }

    /// <summary>What was chosen by name or trigger, else the last state whose switch is set, else the first.</summary>
    private void Choose()
    {
        var next = _chosen;
        for (var i = States.Count - 1; i >= 0 && next is null; i--)
        {
            if (States[i].While is { } name && _values.GetValueOrDefault(name) != 0)
                next = States[i];
        }
        next ??= States.Count > 0 ? States[0] : null;
        if (next == _carrying || next is null)
            return;
        (_carrying, _carried) = (next, 0);
        _carryingRun.Rewind(next.Effects);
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
