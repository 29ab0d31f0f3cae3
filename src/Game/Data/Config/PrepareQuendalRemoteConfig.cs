/*
 * Builds the game's remote configuration from two fields, which must be set before GetRemoteConfig
 * runs, as it reads them once.
 */
using Quendal.Core;

namespace Quendal.Data;

internal sealed class PrepareQuendalRemoteConfig : BasePrepareRemoteConfig<QuendalRemoteConfig>
{
    internal float _fetchIntervalInSeconds;
    internal string _environmentID = "";

    protected override QuendalRemoteConfig GetRemoteConfig() =>
        new(_fetchIntervalInSeconds) { Request = new RemoteRequest { EnvironmentID = _environmentID } };
}
