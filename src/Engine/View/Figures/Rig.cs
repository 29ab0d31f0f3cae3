namespace Quendal.Engine;

/// <summary>
/// Moves one body by named clips. Looping and staying clips are base clips, which drive the whole body; one that plays once (a blow, a hit) lies over them and,
/// while the body walks, leaves hips and legs alone.
/// </summary>
public sealed class Rig : IPosable
{
    private readonly PartPose[] pose, before;
    private readonly Figure figure;
    private Clip? carrying, acting;
    private float carried, acted, actingSpeed = 1, blend = 1;
    private long movedIn = -1;

    public Rig(Figure figure)
    {
        this.figure = figure;
        pose = new PartPose[figure.PartCount];
        before = new PartPose[figure.PartCount];
        pose.AsSpan().Fill(PartPose.Rest);
        Play("idle");
        blend = 1;
    }

    /// <summary>The name of the base clip.</summary>
    public string Carrying { get; private set; } = "";

    /// <summary>Name of the clip that plays once over it; empty when none does.</summary>
    public string Acting { get; private set; } = "";

    /// <summary>The speed of the base clip: a slowed creature also walks slowly.</summary>
    public float Speed { get; set; } = 1;

    public ReadOnlySpan<PartPose> Pose => pose;

    public bool Has(string clip) => figure.Movements[clip] != null;

    /// <summary>
    /// Begins a clip; one the body does not know is ignored, and the base clip that is already playing just goes on. <paramref name="seconds"/> stretches a
    /// clip played once to that length.
    /// </summary>
    public void Play(string name, float seconds = 0)
    {
        if (figure.Movements[name] is not { } clip || clip == carrying)
            return;
        if (!clip.Loops && !clip.Stays)
        {
            (acting, acted, Acting) = (clip, 0, name);
            actingSpeed = seconds > 0 ? clip.Length / seconds : 1;
            return;
        }
        pose.CopyTo(before, 0);
        (carrying, carried, Carrying, blend) = (clip, 0, name, 0);
        if (clip.Stays)
            StopActing();
    }

    /// <summary>False for a thing without clips.</summary>
    internal bool Moves => carrying != null;

    /// <summary>Whether it was advanced already in this frame.</summary>
    internal bool Moved => movedIn == Frame.Number;

    public void StopActing() => (acting, Acting) = (null, "");

    /// <summary>Advances the animation by that many game seconds.</summary>
    public void Advance(float seconds)
    {
        if (carrying is not { } clip)
            return;
        movedIn = Frame.Number;
        carried += seconds * Speed;
        blend = clip.Blend <= 0 ? 1 : Math.Min(1, blend + seconds / clip.Blend);
        var (poses, moment, eased) = (figure.Fit(clip), clip.At(carried), Clip.Ease(blend));
        for (var i = 0; i < pose.Length; i++)
        {
            pose[i] = moment.Mix(poses, i);
            if (blend < 1)
                pose[i] = PartPose.Mix(before[i], pose[i], eased);
        }
        if (acting is { } act)
            Overlay(act, seconds * actingSpeed);
    }

    private void Overlay(Clip act, float seconds)
    {
        const float FadeIn = 0.05f, FadeOut = 0.12f;
        acted += seconds;
        if (acted >= act.Length + FadeOut)
        {
            StopActing();
            return;
        }
        var (poses, moment) = (figure.Fit(act), act.At(acted));
        var weight = Clip.Ease(Math.Clamp(Math.Min(acted / FadeIn, (act.Length + FadeOut - acted) / FadeOut), 0, 1));
        for (var i = 0; i < pose.Length; i++)
            if (carrying is not { Walks: true } || !figure.IsLower(i))
                pose[i] = PartPose.Mix(pose[i], moment.Mix(poses, i), weight);
    }
}
