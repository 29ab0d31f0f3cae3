using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The activities of challenge rooms. Each counts up to 30 points, and every ten of them open one of three chests in the far row.</summary>
/// <param name="palettes">The place's own first.</param>
/// <param name="crowd">Who comes to whoever holds the lamp.</param>
/// <param name="floors">With the place's own traps.</param>
/// <param name="rewardPack">What all three chests hold; null for skulls and two common chests.</param>
internal sealed class Activities(Palette[] palettes, Crowd crowd, TrialFloors floors, int? rewardPack = null)
{
    private const int PointsMax = 30, PointsPerChest = 10;

    /// <summary>A hero who falls and gets up again has lost a chest's worth of points, and so much of what he had held the lamp for.</summary>
    private const float LostByFall = 0.4f;

    /// <summary>Seconds from the banner to the start.</summary>
    private const float Announcement = 2.5f;

    /// <summary>Where somebody comes there is less to read, and so many seconds before the start one sees where.</summary>
    private const float ShortAnnouncement = 2, WavesAhead = 1.5f;

    private const float ChestsApart = 2.2f;

    private static readonly MapRoomActivityInfo
        LampInfo = new(Icons.HoldTheLamp, "combat/hold_the_lamp_description", ShortAnnouncement),
        GrateInfo = new(Icons.WalkTheGrate, "combat/walk_the_grate_description", Announcement),
        HandsInfo = new(Icons.QuickHands, "combat/quick_hands_description", Announcement),
        HoldOutInfo = new(Icons.HoldOut, "combat/hold_out_description", ShortAnnouncement),
        LampAmongTrapsInfo = LampInfo with { Description = "combat/hold_the_lamp_description_hits" },
        BladesInfo = HandsInfo with { Description = "combat/quick_hands_description_hits" },
        WavesInfo = new(Icons.WaveAfterWave, "combat/wave_after_wave_description", ShortAnnouncement);

    /// <summary>Each run shows another of its <see cref="Lamps"/>.</summary>
    public AssetRef<Template> HoldTheLamp => new PlannedTemplate("Hold the lamp", () => Lamps[RunDepth.Run % Lamps.Length]);

    /// <summary>Their traps hurt as anywhere else: no hit costs points here.</summary>
    public PlannedChunk[] Lamps => field ??= [.. floors.Lamps.Select((plan, i) => new PlannedChunk(
        "Hold the lamp", plan.WithTraps(floors.Traps.Spot, floors.Traps.Row), palettes[2 * i % palettes.Length], 410 + i)
    {
        Things = chunk => Fight(chunk, pointsPerHit: 0, growth: 0),
    })];

    public AssetRef<Template> WalkTheGrate => Piece("Walk the grate", floors.Grate.Plan, 2, Crossing, floors.Grate.Other);

    /// <summary>Its kegs break what stands around them, so there is less time than among the blades.</summary>
    public AssetRef<Template> QuickHands => Piece("Quick hands", floors.Hands, 3, chunk => Breaking(chunk, lifetime: 18, pointsPerHit: 0));

    /// <summary>The activity of <see cref="QuickHands"/>, with traps between the crates.</summary>
    public AssetRef<Template> Blades => Piece("Blades", floors.TrappedHands, 4, chunk => Breaking(chunk, lifetime: 25, pointsPerHit: -3));

    /// <summary>The activity of <see cref="HoldTheLamp"/>, among traps.</summary>
    public AssetRef<Template> Finale => Piece("Finale", floors.Finale, 5, chunk => Fight(chunk, pointsPerHit: -2, growth: 2));

    /// <summary>For those who are hard to hit, among traps. A floor of spikes changes its pattern with each wave.</summary>
    public AssetRef<Template> HoldOut => Piece("Hold out", floors.HoldOut, 6, HoldingOut);

    /// <summary>For those who strike hard: no clock brings the next wave, only their own speed.</summary>
    public AssetRef<Template> WaveAfterWave => Piece("Wave after wave", floors.Waves, 7, Race);

    /// <param name="other">Where every second run has it, in other colours; null for the same ground from the other side.</param>
    private AssetRef<Template> Piece(string name, Plan plan, int seed, Func<PlannedChunk, IEnumerable<SceneObject>> things, Plan? other = null)
    {
        PlannedChunk[] faces = [Face(plan, palettes[0], 400 + seed), Face(other ?? plan.Mirrored(), palettes[2 % palettes.Length], 420 + seed)];
        return new PlannedTemplate(name, () => faces[RunDepth.Run % faces.Length]);

        PlannedChunk Face(Plan ground, Palette colours, int stones) => new(name, ground, colours, stones) { Things = things, HasHarmlessTraps = true };
    }

    private IEnumerable<SceneObject> Fight(PlannedChunk chunk, int pointsPerHit, int growth)
    {
        var lamp = new FillingLamp();
        var (activity, room) = Activity(
            chunk, pointsPerHit == 0 ? LampInfo : LampAmongTrapsInfo, lifetime: 25, new Points { PerHit = pointsPerHit, PerSecond = 1.25f }, lamp: lamp);
        activity.OnLifetimeExpired = activity.Finish;
        activity.OnRoomCleared = activity.WinRest;
        activity.Waits = () => !lamp.IsHeld;
        return [room, lamp.Place(chunk.Plan.Find(Signs.Lamp).First()), .. Waves.OfChallenge(chunk, apart: 12, growth, crowd, isLong: true)];
    }

    private IEnumerable<SceneObject> HoldingOut(PlannedChunk chunk)
    {
        var (activity, room) = Activity(chunk, HoldOutInfo, lifetime: 32, new Points { PerHit = -3, PerSecond = 1 }, Grids.Waves);
        List<SceneObject> waves = [.. Waves.OfChallenge(chunk, apart: 11, growth: 0, crowd)];
        var floors = room.GetBelow<TimedStateGridController>(inactiveToo: true).ToList();
        floors.ForEach(floor => floor.Object.Active = false);
        activity.OnStarted += () => floors.ForEach(floor => floor.Object.Active = true);
        waves[^1].Get<WaveEnemySpawner>()!.OnWaveSpawned += _ => floors.ForEach(floor => floor.Play());
        activity.OnLifetimeExpired = activity.Finish;
        activity.OnRoomCleared = activity.WinRest;
        return [room, .. waves];
    }

    private IEnumerable<SceneObject> Race(PlannedChunk chunk)
    {
        var (activity, room) = Activity(chunk, WavesInfo, lifetime: 45, new Points { PerWave = PointsPerChest }, areChestsLate: true);
        activity.OnLifetimeExpired = activity.Finish;
        activity.OnRoomCleared = () =>
        {
            activity.AddPoints(PointsPerChest);
            activity.Finish();
        };
        return [room, .. Waves.OfChallenge(chunk, apart: Waves.Never, growth: 0, crowd)];
    }

    private IEnumerable<SceneObject> Crossing(PlannedChunk chunk)
    {
        var (activity, room) = Activity(chunk, GrateInfo, lifetime: 30, new Points { PerHit = -6, OnStart = PointsMax }, hasToBeFinished: true);
        var line = chunk.Plan.Find(Signs.Goal).ToList();
        var middle = (line[0] + line[^1]) / 2;
        var reach = new BoxCollider { IsTrigger = true, Enabled = false, Size = new Vector3(5 * Plan.Cell, 2, 0.6f) };
        var goal = new SceneObject
        {
            Name = "Goal",
            Position = new Vector3(middle.X, 0, middle.Y),
            Components = { reach, new InvokeRoomClearedRegion { _validDetectedTags = [Tags.Player] } },
            Children = { line.Select(at => GoalLight(at - middle)) },
        };
        activity.SafePoint = goal;
        activity.OnStarted += () => reach.Enabled = true;
        activity.OnRoomCleared = activity.Finish;
        activity.OnLifetimeExpired = activity.Fail;
        activity.OnFail += activity.TeleportPlayerToSafePoint;
        return [room, goal];
    }

    private IEnumerable<SceneObject> Breaking(PlannedChunk chunk, float lifetime, int pointsPerHit)
    {
        const int PointsPerCrate = 3;
        var (activity, room) = Activity(chunk, pointsPerHit == 0 ? HandsInfo : BladesInfo, lifetime, new Points { PerHit = pointsPerHit });
        var crates = chunk.Places(Signs.MaterialCrate).Select((at, i) => Breakables.MaterialCrate(at.X, at.Y, 180 + i * 23)).ToList();
        var kegs = chunk.Places(Signs.TouchyKeg).Select(at => Breakables.PowderKeg(at.X, at.Y, isTouchy: true)).ToList();
        crates.ForEach(crate => crate.Get<AttributesModule>()!.OnDeath += CountCrate);
        Protect(true);
        activity.OnStarted += () => Protect(false);
        activity.OnRoomCleared = () => Protect(false); // where the run goes on after the activity, it never starts
        activity.OnLifetimeExpired = activity.Finish;
        // nobody can enter this region, but without one a room without creatures is cleared at once
        return [room, .. crates, .. kegs, new SceneObject { Name = "Not cleared yet", Components = { new InvokeRoomClearedRegion() } }];

        void Protect(bool on) => crates.Concat(kegs).ToList().ForEach(thing => thing.Get<MapObjectHitableModule>()!.CanNotBeHitted = on);

        // with the last crate nothing is left to do, whatever the blades have cost
        void CountCrate()
        {
            activity.AddPoints(PointsPerCrate);
            if (crates.TrueForAll(crate => !crate.Get<AttributesModule>()!.IsAlive))
                activity.Finish();
        }
    }

    /// <summary>What all activities share: the banner, the chests, the sounds, and that everything is cleared away at the end.</summary>
    /// <param name="lamp">Its light ends whoever is left when the task is done.</param>
    /// <param name="areChestsLate">Nothing tells of them until the end: the display of waves says it all.</param>
    private (MapRoomActivityController Activity, SceneObject Room) Activity(
        PlannedChunk chunk, MapRoomActivityInfo info, float lifetime, Points points, TimedStateGridDataStorage? patterns = null,
        bool hasToBeFinished = false, bool areChestsLate = false, FillingLamp? lamp = null)
    {
        var chests = Enumerable.Range(0, 3).Select(Chest).ToList();
        var grids = Grids.In(chunk.Plan, patterns ?? Grids.Patterns).ToList();
        var voice = new SoundSource { Output = Mixer.Main.Sound };
        var activity = new MapRoomActivityController
        {
            Info = info,
            StartAutomatically = true,
            StartDelay = info.ShowDuration,
            WavesAhead = WavesAhead,
            _lifetime = lifetime,
            ShowTimer = true,
            ShowRewards = !areChestsLate,
            IgnoreReachRewardsDuringActivity = areChestsLate,
            NoRewardsOnFail = hasToBeFinished,
            PointsMax = PointsMax,
            PointsOnStart = points.OnStart,
            PointsPerKill = points.PerKill,
            PointsPerWave = points.PerWave,
            PointsPerSecond = points.PerSecond,
            Rewards = [.. chests.Select((chest, step) => new MapRoomActivityReward(
                chest.Get<MapRoomActivityRewardController>()!, (step + 1) * PointsPerChest, Icons.Chest))],
            OnStarted = () => voice.PlayOnce(Sounds.CountdownGo),
            OnSuccess = () => voice.PlayOnce(Sounds.QuestDone),
            OnFail = () => voice.PlayOnce(Sounds.Error),
        };
        activity.OnPlayerDeath = () => activity.AwaitHero(PointsPerChest, lamp is null ? 0 : LostByFall, () => lamp?.Waver());
        lamp?.Activity = activity;
        if (points.PerHit != 0)
            activity.OnPlayerHit = () => activity.AddPoints(points.PerHit);
        activity.OnCompleted = () =>
        {
            activity.StopSpawning();
            if (lamp is null || activity.IsFailed)
                activity.KillAllEnemies();
            else
                lamp.Flare();
            activity.DeactivateAllTraps();
            grids.ForEach(grid => grid.Get<TimedStateGridController>()!.Stop());
        };
        var fires = TaskFires.In(chunk.Plan, activity, palettes[0].Masonry.Flame, fills: lamp is not null);
        return (activity, new SceneObject { Name = "Activity", Components = { activity, voice }, Children = { chests, grids, fires } });

        SceneObject Chest(int step) => Chests.Reward(
            (step - 1) * ChestsApart, chunk.Length - Plan.Cell / 2, rewardPack ?? (step == 0 ? Breakables.SkullUrnPack : null), areChestsLate);
    }

    private static SceneObject GoalLight(Vector2 at) => new()
    {
        Position = new Vector3(at.X, 0.2f, at.Y),
        Components =
        {
            new GroundMark { Shape = EffectShape.Glow, Color = "#ffd27a90", Radius = 1.3f, Add = 1 },
            new GroundMark { Shape = EffectShape.Star, Color = "#ffe9b0c0", Radius = 0.4f, Add = 0.5f, Order = 1 },
        },
    };

    /// <summary>What an activity counts.</summary>
    private readonly record struct Points(int OnStart = 0, int PerHit = 0, int PerKill = 0, int PerWave = 0, float PerSecond = 0);
}
