using Playing;
using Quendal.Content;

namespace Game.Tests.Run;

/// <summary>The real game, with a new player in the first room of his first run.</summary>
public abstract class RealRun : RealGame
{
    private protected RealRun()
    {
        Past.StartGame();
        WaitFor(GameScenes.Run);
    }
}
