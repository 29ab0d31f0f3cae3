namespace Quendal.Abilities;

/// <summary>Marks the path of a shot.</summary>
internal sealed class ProjectileTarget : BaseTarget
{
    /// <summary>How strong a line is while there is time; the same of a broad one that nothing comes before: whoever rushes along it may stand close.</summary>
    private const float Faint = 0.35f, FaintLane = 0.6f;

    /// <summary>How strong it gets when its blow is at hand but does not mean the hero.</summary>
    private const float MostAside = 0.8f;

    /// <summary>Metres from which on it is a lane.</summary>
    private const float Lane = 0.6f;

    internal required Polyline _lineRenderer;

    private float _shownAt;

    /// <summary>Seconds from its appearance to the blow; to be set anew by whoever takes the mark. 0 for what strikes at once.</summary>
    public float Warning { get; set; }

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
        Fill();
    }

    public override void Hide()
    {
        base.Hide();
        _lineRenderer.On = false;
    }

    protected override void EachFrameLate() => Fill();

    private void Fill()
    {
        Progress = Warning > 0 ? Math.Min((Clock.Time - _shownAt) / Warning, 1) : 1;
        Remaining = (1 - Progress) * Warning;
        LookAround();
        var faint = IsNext && _lineRenderer.Width >= Lane ? FaintLane : Faint;
        (_lineRenderer.Full, _lineRenderer.Heat, _lineRenderer.Prominence) = (Progress, Heat, Prominence);
        _lineRenderer.Strength = IsGreat ? 1 : float.Lerp(float.Lerp(faint, MostAside, Heat), 1, Prominence);
    }
}
