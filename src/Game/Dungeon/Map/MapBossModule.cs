using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>
/// Who closes the game in a boss's room and comes back finds him as wounded as he left him, as he is himself. The master of a Long Night comes with his wave.
/// </summary>
internal sealed class MapBossModule : BaseModule
{
    [Inject] internal AdventureService? _adventureService;
    [Inject] internal MapDataModule? _mapDataModule;

    public override void Initialize()
    {
        base.Initialize();
        Listen(Meet, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
    }

    private void Meet()
    {
        if (_mapDataModule is not { CurrentRoom.Boss: true } || _adventureService is not { Data: { } run }
            || World.All<EnemyCharacter>().Find(one => one.Boss) is not { } boss)
            return;
        var health = boss.Controller.GetModule<AttributesModule>()!;
        if (HurtBoss.Is(run.WaveID))
        {
            health.IgnoreHealthChangesForAnalyticsChanged?.Invoke(true);
            health.Hits.Value = HurtBoss.HealthLeft(run.WaveID) * health.Hits.MaxValue;
            health.IgnoreHealthChangesForAnalyticsChanged?.Invoke(false);
        }

        health.Hits.OnValueChanged += (hits, _) => Note(hits.Progress);
    }

    private void Note(float healthLeft)
    {
        _adventureService!.NoteBoss(healthLeft);

        // the result is saved only when his prize is in the bag: a crash before would cost the whole fight
        if (healthLeft <= 0)
            SaveSystem.Save();
    }
}
