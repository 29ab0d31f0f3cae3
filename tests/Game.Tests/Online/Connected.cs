namespace Game.Tests.Online;

/// <summary>A network that is there, whatever this machine has.</summary>
internal sealed class Connected : INetwork
{
    public bool IsReachable => true;
}
