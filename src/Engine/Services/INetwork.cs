using System.Net.NetworkInformation;

namespace Quendal.Engine;

public interface INetwork
{
    bool IsReachable { get; }
}

/// <summary>Asks the operating system whether there is a network.</summary>
public sealed class MachineNetwork : INetwork
{
    public bool IsReachable => NetworkInterface.GetIsNetworkAvailable();
}
