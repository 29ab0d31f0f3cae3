namespace Quendal.Dungeon;

/// <summary>Holds one of several beams at a time.</summary>
internal sealed class BeamSelector : Component
{
    /// <summary>The root of each carries an animator with the states "Show" and "Hide".</summary>
    internal required List<Template> _beams;

    private SceneObject? _beam;

    public void CreateBeam(int index)
    {
        _beam.OrNull()?.Destroy();
        _beam = _beams[index].Create(Object);
    }

    public void Show() => Play("Show");

    public void Hide() => Play("Hide");

    private void Play(string state) => _beam.OrNull()?.Get<Animator>()?.Play(state);
}
