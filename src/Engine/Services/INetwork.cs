using System.Net.NetworkInformation;

namespace Quendal.Engine;

public interface INetwork
{
    bool IsReachable { get; }
}

/// <summary>The machine's own answer.</summary>
public sealed class MachineNetwork : INetwork
{
    public bool IsReachable => NetworkInterface.GetIsNetworkAvailable();
}
