using Quendal.Content;

namespace Tour;

/// <summary>A place the tour shows. It opens its scene, plays, and asks the guide for pictures.</summary>
internal abstract class Stop
{
    /// <summary>The name that chooses the stop on the command line, and that its pictures begin with.</summary>
    public virtual string Name => GetType().Name.ToLowerInvariant();

    /// <summary>The others are visited only when they are named.</summary>
    public virtual bool IsOnTheTour => true;

    public abstract void Visit(Guide guide);

    /// <summary>The ground behind samples of the interface.</summary>
    public static Image Evening() => Kit.Layer(null, ("#4a3a6c", "#2c2048"));
}
