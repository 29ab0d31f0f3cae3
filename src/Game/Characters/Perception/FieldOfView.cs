namespace Quendal.Characters;

// unfinished
/// <summary>Draws a cone on the ground that ends at walls.</summary>
internal sealed class FieldOfView : Component
{
    internal float _meshResolution = 0.5f, _edgeDstThreshold = 0.5f, _maskCutawayDst = 0.1f;
    internal int _edgeResolveIterations = 4;
    internal Layers _obstacleMask;
    internal required MeshView _view;

    public float ViewRadius { get; set; }

    /// <summary>Degrees from edge to edge.</summary>
    public float ViewAngle { get; set; }

    public void Show() => _view.Enabled = true;

    public void Hide() => _view.Enabled = false;
}
