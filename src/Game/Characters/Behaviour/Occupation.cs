using Quendal.Core;

namespace Quendal.Characters;

/// <summary>What a creature does for a while in place of fighting the hero.</summary>
internal abstract class Occupation : BaseModule
{
    /// <summary>False leaves it to everything else that it can do.</summary>
    public abstract bool GoesOn { get; }

    /// <summary>For a moment it fights the hero all the same.</summary>
    public virtual bool LetsHimStrike => false;

    /// <summary>Called in each frame in which it is not dazed.</summary>
    public abstract void Act();
}
