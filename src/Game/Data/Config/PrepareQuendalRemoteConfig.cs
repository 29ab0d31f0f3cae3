using Quendal.Core;

namespace Quendal.Data;

internal sealed class PrepareQuendalRemoteConfig : BasePrepareRemoteConfig<QuendalRemoteConfig>
{
    internal float _fetchIntervalInSeconds;

    protected override QuendalRemoteConfig GetRemoteConfig() => new(_fetchIntervalInSeconds);
}
