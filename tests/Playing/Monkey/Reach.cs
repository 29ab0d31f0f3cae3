using Quendal.Core;

namespace Playing;

/// <summary>Which windows the monkeys have had before them, of all that their scenes had.</summary>
internal sealed class Reach
{
    private readonly SortedDictionary<string, int> _visits = [];

    private Workflow? _scene;
    private WindowView? _window;

    public IEnumerable<string> Reached => _visits.Where(window => window.Value > 0).Select(window => window.Key);

    /// <summary>After each frame of a scene that is ready.</summary>
    public void Watch(WindowView? focused)
    {
        if (_scene != Workflow.Instance)
            foreach (var window in SceneScreens.All<WindowView>())
                _visits.TryAdd(window.ID, 0);
        if (focused is not null && focused != _window)
            _visits[focused.ID] = _visits.GetValueOrDefault(focused.ID) + 1;
        (_scene, _window) = (Workflow.Instance, focused);
    }

    public override string ToString() =>
        $"Reached {Reached.Count()} of {_visits.Count} windows: {string.Join(", ", Reached.Select(window => $"{window} {_visits[window]}"))}\n"
        + $"Not reached: {string.Join(", ", _visits.Keys.Except(Reached).DefaultIfEmpty("none"))}";
}
