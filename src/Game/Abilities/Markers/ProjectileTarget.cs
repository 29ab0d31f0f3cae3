namespace Quendal.Abilities;

/// <summary>Marks the path of a shot.</summary>
internal sealed class ProjectileTarget : BaseTarget
{
    /// <summary>How bright a line is at first, and the seconds after which it is as bright as it gets: of many the next shot's stands out.</summary>
    private const float Faint = 0.6f, Ripe = 0.7f;

    internal required Polyline _lineRenderer;

    private float _shownAt;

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
        (_lineRenderer.On, _shownAt) = (true, Clock.Time);
        Brighten();
    }

    public override void Hide()
    {
        base.Hide();
        _lineRenderer.On = false;
    }

    protected override void EachFrameLate() => Brighten();

    private void Brighten() => _lineRenderer.Strength = IsGreat ? 1 : float.Lerp(Faint, 1, Math.Min((Clock.Time - _shownAt) / Ripe, 1));
}
