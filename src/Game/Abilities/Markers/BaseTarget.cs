namespace Quendal.Abilities;

/// <summary>A mark on the ground for what is going to strike there. It comes hidden; whoever took it hides it and calls <see cref="ReturnToPool"/>.</summary>
internal abstract class BaseTarget : Component
{
    /// <summary>The share of the warning after which its blow is at hand.</summary>
    private const float Calm = 0.67f;

    public bool IsShowed { get; private set; }

    /// <summary>Whether what is going to strike there is to be feared. To be set anew by whoever takes the mark.</summary>
    public virtual bool IsGreat { get; set; }

    /// <summary>The share of the warning that is over: at 1 the blow comes.</summary>
    public float Progress { get; set; }

    /// <summary>
    /// 0 to 1: how much the mark shines. It is 0 while there is time; then it flashes up and once more with the blow. Of many marks that one stands out which
    /// is to be left now.
    /// </summary>
    public float Heat => Progress < Calm ? 0 : 0.75f + 0.25f * MathF.Cos(MathF.Tau * (Progress - Calm) / (1 - Calm));

    public Action? ReturnToPool { get; set; }

    public SceneObject CachedTransform => Object;

    /// <summary>Whether it would strike a body of that radius there.</summary>
    public abstract bool Covers(Vector3 place, float body);

    /// <summary>All that are seen now.</summary>
    public static List<BaseTarget> Shown { get; } = [];

    public virtual void Show() => Object.Active = IsShowed = true;

    public virtual void Hide() => Object.Active = IsShowed = false;

    protected override void WhenActive() => Shown.Add(this);

    protected override void WhenInactive() => Shown.Remove(this);
}
