using Quendal.Core;

namespace Quendal.Data;

/// <summary>Lets a control or an event ask for the newest remote values.</summary>
internal sealed class FetchRemoteConfig : Component
{
    /// <summary>Fetches also within the interval after the last answer.</summary>
    internal bool _forceFetch;

    public void Fetch() => Workflow.Instance.DIContainer.Get<QuendalRemoteConfig>()?.Fetch(_forceFetch);
}
