namespace Quendal.Abilities;

/// <summary>Marks the path of a shot.</summary>
internal sealed class ProjectileTarget : BaseTarget
{
    internal required Polyline _lineRenderer;

    public override bool IsGreat
    {
        get => _lineRenderer.IsGreat;
        set => _lineRenderer.IsGreat = value;
    }

    public void SetLine(ReadOnlySpan<Vector3> line, float width)
    {
        _lineRenderer.Set(line);
        _lineRenderer.Width = width;
    }

    public override bool Covers(Vector3 place, float body) => _lineRenderer.Covers(place, body);

    public override void Show()
    {
        base.Show();
        _lineRenderer.On = true;
    }

    public override void Hide()
    {
        base.Hide();
        _lineRenderer.On = false;
    }
}
