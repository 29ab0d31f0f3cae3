namespace Quendal.Core;

internal abstract class BaseRemoteConfig
{
    /// <summary>False from the start of each fetch until its answer has been applied.</summary>
    public bool IsFetched { get; protected set; }

    public abstract void Fetch(bool force);
}
