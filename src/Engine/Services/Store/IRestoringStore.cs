namespace Quendal.Engine;

/// <summary>A store that can be asked to deliver again what the player owns. The simulated one cannot.</summary>
public interface IRestoringStore : IStore
{
    /// <summary>Calls back once with whether it worked.</summary>
    void Restore(Action<bool> done);
}
