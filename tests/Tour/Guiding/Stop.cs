namespace Tour;

/// <summary>A place the tour shows. It opens its scene, plays, and asks the guide for pictures.</summary>
internal abstract class Stop
{
    /// <summary>Chooses it on the command line, and begins the names of its pictures.</summary>
    public virtual string Name => GetType().Name.ToLowerInvariant();

    public abstract void Visit(Guide guide);
}
