using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Dungeon;

/// <summary>Fills a room with creatures, counts those still to be beaten, and knows when it is cleared.</summary>
internal sealed class MapEnemiesModule : BaseModule
{
    /// <summary>Seconds for which a place shows that somebody comes to help.</summary>
    private const float HelpTime = 1;

    /// <summary>Whoever has won the run looks round for as long as he likes, and leaves by the door. So many seconds without a step lead home, too.</summary>
    private const float Rest = 15;

    /// <summary>Seconds from the blow that fells the leader of a room until he bursts.</summary>
    public const float LeadersEnd = 0.5f;

    /// <summary>Metres a second that the news of it runs. Whoever it reaches falls, too; so many seconds later nobody is left to reach.</summary>
    public const float NewsSpeed = 14;

    private const float NewsTime = 5;

    /// <summary>Metres at which the leader fights once he is alone: whoever kept away would only draw out the end.</summary>
    private const float Duel = 5;

    /// <summary>So many are the last of a wave. They run so much faster until they are in the hero's reach.</summary>
    private const int LastOnes = 2;
    private const float Hurry = 0.8f;

    /// <summary>Seconds from the last death in a room until it is won and its doors open.</summary>
    public const float UntilWon = 1.5f;

    private const int BagCarrier = 1000001, PurseRunner = 1000002, Pocketer = 1000003;

    [Inject] internal MapDataModule _mapDataModule = null!;
    [Inject] internal MapEventsModule _mapEventsModule = null!;
    [Inject] internal GameDesignDatabase _gdd = null!;
    [Inject] internal TutorialService? _tutorialService;
    [Inject] internal MapPreludeModule? _prelude;

    /// <summary>For testing a creature's behaviour: each wave is one creature of <see cref="DEBUG_AI_CreatureID"/>.</summary>
    internal bool DEBUG_AI;

    internal int DEBUG_AI_CreatureID;

    private readonly List<EnemyCharacter> _left = [];
    private EnemyCharacter? _leader;

    /// <summary>Its leader has fallen, and nothing takes the victory back.</summary>
    private bool _isDecided;

    private Routine? _roomClearedRoutine;

    static MapEnemiesModule() => Statics.OnReset(() => (OnGoblinSpawned, OnLeaderCame, OnLeaderFell, OnLastFell) = (null, null, null, null));

    /// <summary>Raised when a treasure goblin has appeared, for the announcement.</summary>
    public static event Action? OnGoblinSpawned;

    /// <summary>The elite who ends the room is there, or has fallen.</summary>
    public static event Action<EnemyCharacter>? OnLeaderCame, OnLeaderFell;

    /// <summary>Nobody is left and nobody is still to come: the doors open <see cref="UntilWon"/> seconds later.</summary>
    public static event Action? OnLastFell;

    public WaveEnemySpawner? WaveEnemySpawner { get; private set; }

    /// <summary>May fall below 0.</summary>
    public int RemainingEnemyCount { get; internal set; }

    /// <summary>Nobody is left in the last room. Nothing takes the victory back, neither that the hero has fallen, too, nor a way home by the menu.</summary>
    public bool IsRunWon => _mapDataModule.CurrentRoomIsLast && (_mapEventsModule.IsRoomCleared || HeroLife is { HasWon: true });

    private static AttributesModule? HeroLife => World.First<PlayerCharacter>()?.Controller.GetModule<AttributesModule>();

    public override void Initialize()
    {
        base.Initialize();
        Listen(BeginCounting, h => MapEventsModule.OnPrepareLevelScene += h, h => MapEventsModule.OnPrepareLevelScene -= h);
        Listen(EndRoom, h => MapEventsModule.OnDestroyLevelScene += h, h => MapEventsModule.OnDestroyLevelScene -= h);
        Listen(HandleRoomCleared, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
        Listen(IncreaseEnemyCount, h => BreakupCreatureModule.OnIncreaseEnemyCount += h, h => BreakupCreatureModule.OnIncreaseEnemyCount -= h);
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        EndRoom();
    }

    /// <summary>How many have to be beaten beside this one. What it will part into itself is no company.</summary>
    public int CountOthers(EnemyCharacter one) => RemainingEnemyCount - 1 - (one.Controller.GetModule<BreakupCreatureModule>()?.Parts ?? 0);

    /// <summary>Ends when the first wave has appeared, unless that waits for the player.</summary>
    public IEnumerator SpawnEnemies()
    {
        HeroLife?.IsInWonRoom = _mapDataModule.IsRoomWon;
        WaveEnemySpawner = _mapDataModule.IsRoomWon ? null : World.First<WaveEnemySpawner>();
        if (WaveEnemySpawner is not { } waves)
            yield break;
        var testCreature = DEBUG_AI ? _gdd.Creatures.GetValueOrDefault(DEBUG_AI_CreatureID) : null;
        RemainingEnemyCount = waves.PrepareSpawning(
            _gdd, _mapDataModule, _mapDataModule.CurrentContentLevel, _mapDataModule.CurrentDungeon.Survivor, testCreature);
        if (!waves.SpawnOnLevelLoad)
            yield break;
        var isThere = _prelude?.Hold(waves) == true;
        waves.Spawn(this, () => isThere = true);
        while (!isThere)
            yield return null;
    }

    /// <summary>Now and then spawns a treasure goblin. It does not count for clearing the room.</summary>
    public IEnumerator SpawnGoblins()
    {
        if (_mapDataModule is { IsRoomWon: true } or { CurrentRoom.Boss: true } || _tutorialService?.Tutorial.ForestTutorialPart.IsDone() == false)
            yield break;
        if (World.First<WaveEnemySpawner>() is not { } waves || waves.GetGloblinSpawner() is not { } place)
            yield break;
        if (!GuaranteedRandom.RollValue("Spanw_Goblin", _mapDataModule.GoblinSpawnChance))
            yield break;

        var seed = AdventureData.GenerateSeed();
        var kind = Dice.Rules.Unit() switch { > 0.25f => Pocketer, > 0.1f => BagCarrier, _ => PurseRunner };
        var spawner = place.MakeAnother("Goblin spawner", waves.Object);
        spawner.CreatureData = _gdd.Creatures.GetValueOrDefault(kind);
        if (spawner.CreatureData is { } goblin)
            place._creatureFactory?.Prepare(goblin, _gdd);
        spawner.CreatureType = CreatureType.Goblin;
        spawner.CreatureLevel = _mapDataModule.CurrentContentLevel;
        spawner.Difficulty = (GameDifficulty)_mapDataModule.CurrentDifficulty;
        spawner.Seed = seed;
        spawner.Spawn(AnnounceGoblin, Dice.Rules.Float(2, 4));
    }

    /// <summary>With him the fight ends. He bears more for that: those who fall with him need not be beaten.</summary>
    public void Meet(EnemyCharacter leader)
    {
        const int manyCoins = 3;
        const float moreHealth = 0.2f;
        leader.LeadsTheRoom = true;
        _leader = leader;
        if (leader.Controller.GetModule<EliteDeed>() is { } deed)
            LeaderDeeds.Note(deed.Words, _mapDataModule.CurrentRoomIndex);
        leader.Controller.GetModule<LootModule>()?.PilesCountMultiplier = manyCoins;
        leader.Controller.GetModule<BonusesModule>()?.AddMod("Leader", BonusType.HealthPercent, moreHealth, adventureOnly: true);
        leader.Controller.GetModule<HPBarModule>()?.Crown();
        if (WaveEnemySpawner is { HasCaptain: true, HasRunaway: var runs })
            (runs ? leader.Controller.GetModule<RunawayModule>() : leader.Controller.GetModule<BehindGuardModule>() as AloofLeader)?.Begin(
                World.All<EnemySpawner>().FindAll(static one => one is { CreatureType: CreatureType.Melee, StayOnPosition: false })
                    .ConvertAll(static one => one.Object.Position));
        OnLeaderCame?.Invoke(leader);
        FaceHero();
    }

    /// <summary>The weakest of those who fight here come out beside whoever calls them, behind marks of their own, and have to be beaten too.</summary>
    public void CallHelp(Vector3 caller, int count, Func<SceneObject> mark)
    {
        if (WaveEnemySpawner is not { } waves || waves.Weakest is not { } weakest
            || World.All<EnemySpawner>().Find(static one => one is { CreatureType: CreatureType.Melee, StayOnPosition: false }) is not { } any)
            return;
        foreach (var place in waves.Places.Beside(caller, count))
        {
            var (spawner, warning) = (any.MakeAnother("Help", waves.Object), mark());
            spawner.Object.Position = place;
            spawner.Object.Children.Add(warning);
            spawner._spawnWarningObject = warning;
            (spawner.CreatureData, spawner.CreatureLevel, spawner.Difficulty) = (weakest.CreatureData, weakest.CreatureLevel, weakest.Difficulty);
            (spawner.Seed, spawner.SpawnWarningTime) = (AdventureData.GenerateSeed(), HelpTime);
            RemainingEnemyCount++;
            spawner.Spawn();
        }
    }

    /// <summary>Servants of a boss come to the places round him, behind their marks.</summary>
    public void CallServants(Vector3 place, CreatureData kind, int count, Action<EnemyCharacter> arrived)
    {
        if (WaveEnemySpawner is not { } waves)
            return;
        var free = World.All<EnemySpawner>().FindAll(static one => one is { CreatureType: CreatureType.Melee or CreatureType.Ranged, IsTaken: false });
        foreach (var near in waves.Places.Around(place, free, count))
        {
            var spawner = near.MakeAnother("Servant", waves.Object);
            (spawner.CreatureData, spawner.CreatureLevel) = (kind, _mapDataModule.CurrentContentLevel);
            (spawner.Difficulty, spawner.SpawnWarningTime) = ((GameDifficulty)_mapDataModule.CurrentDifficulty, HelpTime);
            spawner.Seed = AdventureData.GenerateSeed();
            RemainingEnemyCount++;
            spawner.Spawn(servant => arrived(servant.Get<EnemyCharacter>()!));
        }
    }

    public void StopSpawning()
    {
        if (WaveEnemySpawner is { } waves)
        {
            var calledOff = waves.StopSpawning();
            RemainingEnemyCount -= calledOff;
            Log.Info($"DECREASE: -{calledOff} Deaspawn wave enemy spawner after [{RemainingEnemyCount}]");
        }

        RestartClearedCheck();
    }

    /// <summary>With <paramref name="includeBreakUpEnemies"/> creatures that would break up leave no fragments.</summary>
    public void KillAllEnemies(bool includeBreakUpEnemies)
    {
        foreach (var creature in World.All<EnemyCharacter>())
        {
            if (includeBreakUpEnemies)
                creature.Controller.GetModule<BreakupCreatureModule>()?.BreakupCreatureCount = 0;
            creature.Controller.GetModule<AttributesModule>()?.Hits.Value = 0;
        }

        if (includeBreakUpEnemies)
            RemainingEnemyCount = 0;
        RestartClearedCheck();
    }

    private static void AnnounceGoblin(SceneObject goblin)
    {
        goblin.Get<EnemyCharacter>()?.IgnoreSpawnCount = true;
        OnGoblinSpawned?.Invoke();
    }

    private void BeginCounting()
    {
        (RemainingEnemyCount, _isDecided) = (0, false);
        Character.OnCharacterDeath += CountOut;
        Character.OnCharacterDestroyed += HandleDestroyed;
    }

    /// <summary>Stops the waves: their routine runs on this module, which outlives the room.</summary>
    private void EndRoom()
    {
        Character.OnCharacterDeath -= CountOut;
        Character.OnCharacterDestroyed -= HandleDestroyed;
        StopRoutines();
        ProtectHero(false);
        (WaveEnemySpawner, _leader) = (null, null);
    }

    private void IncreaseEnemyCount(int count)
    {
        RemainingEnemyCount += count;
        ProtectHero(_isDecided);
    }

    private void HandleDestroyed(Character character)
    {
        if (character.IsAlive)
            CountOut(character);
    }

    private void CountOut(Character character)
    {
        if (character is not EnemyCharacter { IgnoreSpawnCount: false } creature)
            return;
        RemainingEnemyCount--;
        if (creature.Boss && WaveEnemySpawner is { SpawnOnLevelLoad: true } waves)
            RemainingEnemyCount -= waves.StopSpawning();

        // the next elite of this run does something else
        if (!creature.IsAlive && creature.Controller.GetModule<EliteDeed>() is { } deed)
            LeaderDeeds.NoteFallen(deed.Words, _mapDataModule.CurrentRoomIndex);

        if (creature is { LeadsTheRoom: true, IsAlive: false })
            EndFight(creature);
        FaceHero();
        CallLastOnes();
        RestartClearedCheck();
    }

    private void FaceHero()
    {
        if (_leader.OrNull() is not { IsAlive: true } leader || CountOthers(leader) > 0)
            return;
        ComeOver(leader);
        if (leader.Controller.GetModule<RangedWeaponCombatModule>() is { } weapon)
            weapon.AttackRange = Math.Min(weapon.AttackRange, Duel);
    }

    /// <summary>Nobody has to look for the last ones of a wave, nor to wait for them. A boss's servants are no wave.</summary>
    private void CallLastOnes()
    {
        if (WaveEnemySpawner is not { IsArriving: false, Standing: <= LastOnes } || _mapDataModule.CurrentRoom is { Boss: true })
            return;
        foreach (var one in World.All<EnemyCharacter>())
            if (one is { IsAlive: true, IgnoreSpawnCount: false, LeadsTheRoom: false } && one.Controller.GetModule<BaseEnemyModule>() is { Enemy: not null })
                ComeOver(one);
    }

    private static void ComeOver(EnemyCharacter one)
    {
        one.Controller.GetModule<EnemyFleeModule>()?.FleeDistance = -1;
        one.Controller.GetModule<PatrolModule>()?.PatrollingIsAvailable = false;
        one.Controller.GetModule<HurryModule>()?.Begin(Hurry);
    }

    /// <summary>Nobody comes any more, and whoever is left loses heart and stands there until he hears of it. What those leave is the hero's.</summary>
    private void EndFight(EnemyCharacter leader)
    {
        RemainingEnemyCount -= WaveEnemySpawner?.StopSpawning() ?? 0;
        foreach (var place in World.All<EnemySpawner>())
            if (place.CreatureType != CreatureType.Goblin)
                RemainingEnemyCount -= place.StopSpawn();
        _isDecided = true;
        OnLeaderFell?.Invoke(leader);
        Run(SpreadNews(leader.Object.Position));
    }

    private IEnumerator SpreadNews(Vector3 from)
    {
        FindThoseLeft();
        foreach (var one in _left)
        {
            one.Controller.GetModule<DazeModule>()?.Stand(NewsTime);
            one.Controller.GetModule<CharacterAnimator>()?.SetWinded(true);
        }

        yield return After.Seconds(LeadersEnd);
        for (var time = 0f; RemainingEnemyCount > 0 && time < NewsTime; time += Clock.Delta)
        {
            FindThoseLeft();
            foreach (var one in _left)
                if (Vector3.Distance(one.Object.Position, from) <= time * NewsSpeed)
                    one.Controller.GetModule<AttributesModule>()?.Hits.Value = 0;
            yield return null;
        }

        _isDecided = false;
        ProtectHero(RemainingEnemyCount <= 0);
    }

    private void FindThoseLeft()
    {
        World.FindAll(_left);
        _left.RemoveAll(static one => !one.IsAlive || one.IgnoreSpawnCount);
    }

    private void RestartClearedCheck()
    {
        _roomClearedRoutine?.Stop();
        ProtectHero(_isDecided || RemainingEnemyCount <= 0);
        if (RemainingEnemyCount > 0)
            return;
        _roomClearedRoutine = Run(IE_RoomCleared());
        OnLastFell?.Invoke();
    }

    /// <summary>The fight is won, and what the fallen have left burning, falling or about to burst takes nothing back: most of it is gone at once.</summary>
    private static void ProtectHero(bool hasWon)
    {
        HeroLife?.HasWon = hasWon;
        if (!hasWon)
            return;
        foreach (var shot in World.All<BaseProjectile>())
            if (shot.Owner is EnemyCharacter)
                shot.DestroyProjectile(showHitEffect: false, placeAOE: false);
        foreach (var blast in World.All<BaseAOE>())
            if (blast is { Owner: EnemyCharacter, IsComing: true } or { Owner: not PlayerCharacter, IsBurning: true })
                blast.ReturnToPoolAction?.Invoke();
        foreach (var ailment in World.First<PlayerCharacter>()?.Controller.Modules.OfType<BaseDOTModule>() ?? [])
            ailment.PutOut();
    }

    /// <summary>Waits first, so that creatures that break up have spawned their fragments.</summary>
    private IEnumerator IE_RoomCleared()
    {
        yield return After.Seconds(UntilWon);
        if (RemainingEnemyCount > 0)
            yield break;
        _mapEventsModule.InvokeRoomCleared();
        if (_mapDataModule.CurrentRoomIsLast)
            yield break;
        yield return After.Seconds(1.5f);
        if (HeroLife is { } life)
            (life.HasWon, life.IsInWonRoom) = (false, true);
    }

    private void HandleRoomCleared()
    {
        if (_mapDataModule.CurrentRoomIsLast)
            Run(IE_FinishMap());
    }

    private IEnumerator IE_FinishMap()
    {
        var start = Clock.Time;
        yield return After.Seconds(3);
        if (!_mapDataModule.CurrentDungeon.Survivor)
        {
            var feet = World.First<PlayerCharacter>()?.Controller.GetModule<MovementModule>();
            while (feet.Exists() && World.First<EndPortal>() is not null && Math.Min(feet.StandsFor, Clock.Time - start) < Rest)
                yield return null;
        }
        _mapEventsModule.InvokeRoomFinished();
        _mapEventsModule.InvokeMapFinished();
    }
}
