using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>Marks the path of a shot.</summary>
internal sealed class ProjectileTarget : BaseTarget
{
    /// <summary>How strong a line is while there is time; the same of a broad one that nothing comes before: whoever rushes along it may stand close.</summary>
    private const float Faint = 0.85f, FaintLane = 0.9f;

    /// <summary>The same of a thin one, and of a broad one, while another comes first: among many the eye finds the one that strikes next.</summary>
    private const float Dull = 0.22f, DullLane = 0.4f;

    /// <summary>The most that a thin one shines: what hurts is the shot, and whoever flees from a line may run into that.</summary>
    private const float Loudest = 0.75f;

    /// <summary>Seconds in which a thin one fades as its shot leaves.</summary>
    private const float Fading = 0.25f;

    /// <summary>How much stronger one is that nothing comes before if the hero stands in it: many that all mean him would be a tangle.</summary>
    private const float Meant = 0.15f;

    /// <summary>What sweeps over the floor fills that which it reaches within so many seconds.</summary>
    private const float Soon = 0.6f;

    /// <summary>Metres from which on it is a lane.</summary>
    private const float Lane = 0.6f;

    /// <summary>
    /// In so many seconds before the shot a thin line grows as broad as that will hurt: so many metres for the whole of the hero's health. One that takes a
    /// third of it is as loud as a bomb. Those that come later stay thin, and end where their shots bounce first. Of the next one only that is seen which leads
    /// to the hero.
    /// </summary>
    private const float Growing = 0.5f, Broad = 2.4f;

    /// <summary>
    /// Whoever aims from within so many metres strikes as soon as he lets go, and only a stub of his line is seen beside the two bodies: so it begins as many
    /// metres behind him.
    /// </summary>
    private const float PointBlank = 3.5f, Behind = 1.8f;

    internal required Polyline _lineRenderer;

    private float _width, _shownAt, _leftAt, _sweepsFor;

    /// <summary>Seconds from its appearance to the blow; to be set anew by whoever takes the mark. 0 for what strikes at once.</summary>
    public float Warning { get; set; }

    public override bool IsGreat
    {
        get => _lineRenderer.IsGreat;
        set => _lineRenderer.IsGreat = value;
    }

    public override bool OnlyAnnounces => _width < Lane;

    protected override float Reach => _width / 2;

    /// <summary>Somebody right beside the hero aims at him.</summary>
    public bool IsPointBlank => IsShowed && MeansHero && OnlyAnnounces && Striker is EnemyCharacter striker
        && Vector3.Distance(striker.Object.Position, HerosWay.Here) < PointBlank;

    /// <summary>Where a wall throws the shot back for the first time.</summary>
    public Vector3? Bend => _lineRenderer is { IsCurve: false, Points: { Count: > 2 } way } ? way[1] : null;

    public void SetLine(ReadOnlySpan<Vector3> line, float width)
    {
        _lineRenderer.Set(line);
        _width = width;
    }

    /// <summary>It will sweep over the floor for so many seconds, and its ends will be there, one after the other.</summary>
    public void Lead(ReadOnlySpan<(Vector3 From, Vector3 To)> ends, float seconds)
    {
        _sweepsFor = seconds;
        _lineRenderer.Next.Clear();
        _lineRenderer.Next.AddRange(ends);
    }

    /// <summary>A line that looks broader as its shot leaves meets nobody else for that. A lane ends where it is seen to end.</summary>
    public override bool Covers(Vector3 place, float body) => !OnlyAnnounces && _lineRenderer.Points is [var from, var to]
        ? Rim.DepthIn(place, from, to, _width) > -body
        : _lineRenderer.Covers(place, body - (_lineRenderer.Width - _width) / 2);

    public override bool ComesTo(Vector3 place) => _lineRenderer.ShareTo(place) <= 1;

    public override void Show()
    {
        _lineRenderer.EdgeAt ??= EdgeAt;
        base.Show();
        (_lineRenderer.On, _shownAt, _leftAt) = (true, Clock.Time, 0);
        _lineRenderer.Next.Clear();
        Fill();
    }

    public override void Hide()
    {
        base.Hide();
        _lineRenderer.On = false;
    }

    /// <summary>The shot has left, or does not come: a thin line fades, a lane is gone at once. Either goes back to the pool.</summary>
    public void End()
    {
        Expire();
        if (OnlyAnnounces && Object.ActiveInScene)
            _leftAt = Clock.Time;
        else
            ReturnToPool?.Invoke();
    }

    protected override void EachFrameLate()
    {
        if (IsShowed)
            Fill();
        else if (Clock.Time - _leftAt < Fading)
            _lineRenderer.Strength *= 1 - Math.Min(Clock.Delta / (Fading - (Clock.Time - _leftAt)), 1);
        else
            ReturnToPool?.Invoke();
    }

    private void Fill()
    {
        Progress = Warning > 0 ? Math.Min((Clock.Time - _shownAt) / Warning, 1) : 1;
        Remaining = (1 - Progress) * Warning;
        Away = _lineRenderer.Next.Count > 0 && !Covers(HerosWay.Here, 0) ? Math.Min(_lineRenderer.ShareTo(HerosWay.Here), 1) * _sweepsFor : 0;
        LookAround();
        var (isLane, isFirst) = (!OnlyAnnounces, Due > 0.5f);
        _lineRenderer.Reached = Due * Math.Min(Soon / Math.Max(_sweepsFor, Soon), 1);
        _lineRenderer.Parts = isFirst ? Math.Max(HerosWay.PartTo(_lineRenderer), 1) : 1;
        _lineRenderer.Width = isLane || !isFirst || Remaining >= Growing
            ? _width
            : Math.Max(_width, float.Lerp(_width, Broad * Weight, MathF.Sqrt(1 - Remaining / Growing)));
        var (quiet, waiting) = isLane ? (FaintLane, DullLane) : (Faint, Dull);
        quiet = float.Lerp(waiting, quiet, Due) + (MeansHero && !isLane ? Meant : 0);
        _lineRenderer.Tail = IsPointBlank ? Behind : 0;
        (_lineRenderer.Full, _lineRenderer.Heat, _lineRenderer.Prominence) = (Progress, Heat, Prominence);
        (_lineRenderer.Inside, _lineRenderer.Breadth) = (Filling * Math.Min(Force, 1), Force);
        var seen = isLane ? Presence : (Presence - HerosWay.Aside) / (1 - HerosWay.Aside); // thin ones come in dozens, and their shots are seen anyway
        _lineRenderer.Strength = float.Lerp(isLane ? Math.Min(quiet, seen) : quiet * seen, (isLane ? 1 : Loudest) * seen, Loudness);
    }
}
