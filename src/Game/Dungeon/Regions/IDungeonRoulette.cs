using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>How a spin was paid for.</summary>
public enum SpintType { Free, Ad, Paid }

/// <summary>The window with the wheel, as a room sees it.</summary>
internal interface IDungeonRoulette
{
    /// <summary>To be called before the window opens. The reward hangs on the seed alone.</summary>
    /// <param name="spinFinished">The wheel stands still: how it was paid for, and what was won.</param>
    /// <param name="completed">The player has taken it.</param>
    void InitializeToSpin(
        int spinIndex, List<RouletteSpinRewardData> rewards, RouletteSpinPrice price, int seed, Action<SpintType, List<ProductStack>> spinFinished,
        Action? completed);
}
