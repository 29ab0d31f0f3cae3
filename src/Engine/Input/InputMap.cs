/*
 * Holds named actions and switches them together between silent and listening, which takes both
 * Enabled and an unblocked scope. Update compares this with _began, the result of the last pass,
 * to pick End, Begin or Update for the actions.
 */
namespace Quendal.Engine;

/// <summary>The actions of one situation, switched on and off together.</summary>
public sealed class InputMap
{
    private readonly Dictionary<string, InputAction> _actions = [];
    private bool _enabled, _began;

    internal InputMap(string name, InputScope scope) => (Name, Scope) = (name, scope);

    public string Name { get; }

    public InputScope Scope { get; }

    public bool Enabled
    {
        get => _enabled;
        set
        {
            // Setting the same value again must not run a second Update: a button just pressed
            // would already count as held and lose its PressedNow.
            if (_enabled == value)
                return;
            _enabled = value;
            Update();
        }
    }

    /// <summary>An action that is not there is an error.</summary>
    public InputAction this[string name] =>
        _actions.TryGetValue(name, out var found) ? found : throw new KeyNotFoundException($"Input map {Name} has no action {name}");

    /// <summary>
    /// A new block silences at once; once Update has run under it, lifting it takes another Update,
    /// whose Begin makes held buttons wait for release.
    /// </summary>
    internal bool Listens => _began && !Input.IsBlocked(Scope);

    internal void Add(string action, InputKind kind, IEnumerable<string> paths, bool countsWhenHeld)
    {
        if (!_actions.TryAdd(action, new InputAction(this, action, kind, paths) { CountsWhenHeld = countsWhenHeld }))
            throw new FormatException($"Input map {Name} has the action {action} twice");
    }

    internal void Update()
    {
        var listens = _enabled && !Input.IsBlocked(Scope);
        foreach (var action in _actions.Values)
        {
            if (!listens)
                action.End();
            else if (_began)
                action.Update();
            else
                action.Begin();
        }
        _began = listens;
    }
}
