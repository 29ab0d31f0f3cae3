using System.Collections;
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>
/// Some rooms begin with something to read: the power-up that a hero has packed for his run, or a new curse. The player sees the room and reads in peace, and
/// only then does the first wave come, before his eyes.
/// </summary>
internal sealed class MapPreludeModule : BaseModule
{
    /// <summary>Seconds of the game, which stands still while he reads. What he is to read has opened before they are over.</summary>
    private const float Peace = PlayerPowerUpRegion.LookRound + 0.3f;

    private static bool IsDue =>
        World.First<PlayerPowerUpRegion>() is { IsDue: true } || Workflow.Instance.DIContainer.Get<CurseModule>() is { AnyUnussedSlot: true };

    /// <summary>Whether the first wave waits. Whoever sleeps, keeps watch or is a boss has to be there when the room is seen.</summary>
    public bool Hold(WaveEnemySpawner waves)
    {
        if (!IsDue || waves.GetWave(waves.WaveIndex)?.PreparedSpawns.Exists(static spawn => spawn.Camp is not null || spawn.CreatureData.Boss) != false)
            return false;
        waves.AwaitPlayer();
        Run(IE_Release(waves));
        return true;
    }

    private static IEnumerator IE_Release(WaveEnemySpawner waves)
    {
        while (!MapEventsModule.IsRoomPrepared)
            yield return null;
        do
            yield return After.Seconds(Peace);
        while (Workflow.Instance.DIContainer.Get<WindowManager>() is { FocusedWindow: not null });
        waves.IsHeld = false;
    }
}
