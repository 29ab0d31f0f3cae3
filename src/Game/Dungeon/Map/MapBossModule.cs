using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>
/// Who closes the game in a boss's room and comes back finds him as wounded as he left him, as he is himself. The master of a Long Night comes with his wave.
/// Whom he has met last is remembered for the next night.
/// </summary>
internal sealed class MapBossModule : BaseModule
{
    private const string Met = "Boss";

    [Inject] internal AdventureService? _adventureService;
    [Inject] internal RandomizeService? _randomizeService;
    [Inject] internal MapDataModule? _mapDataModule;

    /// <summary>The creature that was the last boss whom the player has met, in whatever run; 0 for none.</summary>
    public static int LastMet => (int)GuaranteedRandom.Counters.GetValueOrDefault(Met);

    public override void Initialize()
    {
        base.Initialize();
        Listen(HandleDeath, h => Character.OnCharacterDeath += h, h => Character.OnCharacterDeath -= h);
        Listen(Meet, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
    }

    private void Meet()
    {
        if (_mapDataModule is not { CurrentRoom.Boss: true } || _adventureService is not { Data: { } run }
            || World.All<EnemyCharacter>().Find(one => one.Boss) is not { } boss)
            return;
        _randomizeService?.Keep(Met, boss.ID);
        var health = boss.Controller.GetModule<AttributesModule>()!;
        if (HurtBoss.Is(run.WaveID))
        {
            health.IgnoreHealthChangesForAnalyticsChanged?.Invoke(true);
            health.Hits.Value = HurtBoss.HealthLeft(run.WaveID) * health.Hits.MaxValue;
            health.IgnoreHealthChangesForAnalyticsChanged?.Invoke(false);
        }

        health.Hits.OnValueChanged += (hits, _) => Note(hits.Progress);
    }

    /// <summary>Who comes back to a night in the middle of it finds the same master, so he counts only once he is beaten.</summary>
    private void HandleDeath(Character dead)
    {
        if (dead is EnemyCharacter { Boss: true } boss)
            _randomizeService?.Keep(Met, boss.ID);
    }

    private void Note(float healthLeft)
    {
        _adventureService!.NoteBoss(healthLeft);

        // the result is saved only when his prize is in the bag: a crash before would cost the whole fight
        if (healthLeft <= 0)
            SaveSystem.Save();
    }
}
