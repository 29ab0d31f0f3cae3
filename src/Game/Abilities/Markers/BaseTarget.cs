namespace Quendal.Abilities;

/// <summary>A mark on the ground for what is going to strike there. It comes hidden; whoever took it hides it and calls <see cref="ReturnToPool"/>.</summary>
internal abstract class BaseTarget : Component
{
    public bool IsShowed { get; private set; }

    /// <summary>Whether what is going to strike there is to be feared. To be set anew by whoever takes the mark.</summary>
    public virtual bool IsGreat { get; set; }

    public Action? ReturnToPool { get; set; }

    public SceneObject CachedTransform => Object;

    /// <summary>Whether it would strike a body of that radius there.</summary>
    public abstract bool Covers(Vector3 place, float body);

    public virtual void Show() => Object.Active = IsShowed = true;

    public virtual void Hide() => Object.Active = IsShowed = false;
}
