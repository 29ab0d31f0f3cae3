namespace Quendal.Core;

/// <summary>A service registered under this type hears how the start-up of each scene ends.</summary>
internal interface IStartWatcher
{
    void Started(Workflow workflow);

    /// <summary>A step has failed. True when another attempt is under way; false ends the game with the failure screen.</summary>
    bool TryAgain(Workflow workflow);
}
