/*
 * Switches its object off at the start if the run's difficulty is listed; without a run, or with
 * an empty list, nothing changes.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Hides something on certain difficulties.</summary>
internal sealed class DisableOnGameDifficulty : Component
{
    internal List<GameDifficulty> _difficulties = [];

    protected override void WhenStarted()
    {
        if (Workflow.Instance.DIContainer.Get<AdventureService>()?.Data is { } run && _difficulties.Contains((GameDifficulty)run.Difficulty))
            Object.Active = false;
    }
}
