namespace Quendal.Engine;

/// <summary>
/// Moves one body by named clips. Looping and staying clips are base clips, which drive the whole body; one that plays once (a blow, a hit) lies over them and,
/// while the body walks, leaves hips and legs alone.
/// </summary>
public sealed class Rig : IPosable
{
    private readonly PartPose[] _pose, _before;
    private readonly Figure _figure;
    private Clip? _carrying, _acting;
    private float _carried, _acted, _actingSpeed = 1, _blend = 1;
    private long _movedIn = -1;

    public Rig(Figure figure)
    {
        _figure = figure;
        _pose = new PartPose[figure.PartCount];
        _before = new PartPose[figure.PartCount];
        _pose.AsSpan().Fill(PartPose.Rest);
        Play("idle");
        _blend = 1;
    }

    /// <summary>The name of the base clip.</summary>
    public string Carrying { get; private set; } = "";

    /// <summary>Name of the clip that plays once over it; empty when none does.</summary>
    public string Acting { get; private set; } = "";

    /// <summary>The speed of the base clip: a slowed creature also walks slowly.</summary>
    public float Speed { get; set; } = 1;

    public ReadOnlySpan<PartPose> Pose => _pose;

    public bool Has(string clip) => _figure.Movements[clip] is not null;

    /// <summary>
    /// Begins a clip; one the body does not know is ignored, and the base clip that is already playing just goes on. <paramref name="seconds"/> stretches a
    /// clip played once to that length.
    /// </summary>
    public void Play(string name, float seconds = 0)
    {
        if (_figure.Movements[name] is not { } clip || clip == _carrying)
            return;
        if (!clip.Loops && !clip.Stays)
        {
            (_acting, _acted, Acting) = (clip, 0, name);
            _actingSpeed = seconds > 0 ? clip.Length / seconds : 1;
            return;
        }
        _pose.CopyTo(_before, 0);
        (_carrying, _carried, Carrying, _blend) = (clip, 0, name, 0);
        if (clip.Stays)
            StopActing();
    }

    /// <summary>False for a thing without clips.</summary>
    internal bool Moves => _carrying is not null;

    /// <summary>Whether it was advanced already in this frame.</summary>
    internal bool Moved => _movedIn == Frame.Number;

    public void StopActing() => (_acting, Acting) = (null, "");

    /// <summary>Advances the animation by that many game seconds.</summary>
    public void Advance(float seconds)
    {
        if (_carrying is not { } clip)
            return;
        _movedIn = Frame.Number;
        _carried += seconds * Speed;
        _blend = clip.Blend <= 0 ? 1 : Math.Min(1, _blend + seconds / clip.Blend);
        var (poses, moment, eased) = (_figure.Fit(clip), clip.At(_carried), Clip.Ease(_blend));
        for (var i = 0; i < _pose.Length; i++)
        {
            _pose[i] = moment.Mix(poses, i);
            if (_blend < 1)
                _pose[i] = PartPose.Mix(_before[i], _pose[i], eased);
        }
        if (_acting is { } act)
            Overlay(act, seconds * _actingSpeed);
    }

    private void Overlay(Clip act, float seconds)
    {
        const float FadeIn = 0.05f, FadeOut = 0.12f;
        _acted += seconds;
        if (_acted >= act.Length + FadeOut)
        {
            StopActing();
            return;
        }
        var (poses, moment) = (_figure.Fit(act), act.At(_acted));
        var weight = Clip.Ease(Math.Clamp(Math.Min(_acted / FadeIn, (act.Length + FadeOut - _acted) / FadeOut), 0, 1));
        for (var i = 0; i < _pose.Length; i++)
            if (_carrying is not { Walks: true } || !_figure.IsLower(i))
                _pose[i] = PartPose.Mix(_pose[i], moment.Mix(poses, i), weight);
    }
}
