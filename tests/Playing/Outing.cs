using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Playing;

/// <summary>A run of somebody who is past the first lessons, and whose hero and weapons have the level that the dungeon recommends.</summary>
/// <param name="Room">How many rooms are skipped, through left doors, or past a challenge.</param>
internal sealed record Outing(int Dungeon, GameDifficulty Difficulty = GameDifficulty.Easy, int Hero = 1, int Room = 0)
{
    /// <summary>A value for <see cref="Room"/> that leads to the boss.</summary>
    public const int Arena = 99;

    /// <summary>In place of <see cref="Room"/>: the first room that can be built with a piece of this name, and a seed with which it is.</summary>
    public string? Piece { get; init; }

    /// <summary>With <see cref="Piece"/>: in one of the runs in which the grounds are mirrored and the light is another.</summary>
    public bool ShowsOtherFace { get; init; }

    /// <summary>The run whose rooms and signs these are; null for another one than ever before.</summary>
    public int? Run { get; init; }

    /// <summary>The game itself chooses the first room, as it does for a player.</summary>
    public bool IsFresh { get; init; }

    /// <summary>As for a player, chance decides which rooms the first run through a dungeon shows, and he has not read what he was never told.</summary>
    public bool IsByChance { get; init; }

    /// <summary>What was found for a map, a difficulty, a piece and its face: the search tries hundreds of runs.</summary>
    private static readonly Dictionary<(string, GameDifficulty, string?, bool), (int Room, int Seed)> Found = [];

    /// <summary>One that the hero has from the start.</summary>
    public int? PowerUp { get; init; }

    public static bool CanBegin => Scenes.Active is GameScenes.MainMenu or GameScenes.Run && Workflow.Instance.State == WorkflowState.Done;

    /// <summary>To a bonus room, in a dungeon that has one of that kind.</summary>
    public static Outing To(string piece) => new(Dungeon: piece switch { "Cleansing altar" or "Grindstone" => 4, "Trainer" => 5, _ => 3 }) { Piece = piece };

    /// <summary>From the main menu, or from another run, which is given up.</summary>
    public void Begin()
    {
        var services = DIContainer.Application!;
        var (heroes, runs, dungeons) = (services.Get<HeroService>()!, services.Get<AdventureService>()!, services.Get<DungeonService>()!);
        var dungeon = dungeons.GetDungeon(Dungeon)!;
        var row = dungeon.Difficulties![(int)Difficulty];
        services.Get<TutorialService>()!.Tutorial.ForestTutorialPart.Done = true;
        if (!IsByChance)
            Past.ReadAllHints(services.Get<HintService>()!);

        while (heroes.IsHeroLocked(Hero) || heroes.GetHeroLevel(Hero) < row.LevelMin)
            heroes.Unlock(Hero);
        heroes.SelectHero(Hero);
        foreach (var item in services.Get<EquipService>()!.Slots.Values)
            item?.Level = Math.Max(item.Level, row.LevelMin);

        // as at the gate, which offers the next one after a victory; challenges are won beside the campaign
        dungeons.SelectDifficulty((int)Difficulty);
        if (dungeons.GetDungeonsInMenu().Contains(dungeon))
            dungeons.SelectDungeon(dungeon);

        if (!IsByChance)
            GuaranteedRandom.GetCounterValue($"Rooms of {Dungeon}");
        runs.ClearAdventure();
        runs.CreateAdventure(dungeon, (int)Difficulty, row.GetBoosters());
        runs.Data!.Seed = Run ?? runs.Data.Seed;
        if (!IsFresh)
            runs.Data.RoomID = RoomsTo(row.MapLayout, runs.Data.Seed)[^1].RoomID;
        if (PowerUp is { } id)
            runs.Data.PowerUps.Add(new PowerUpID(id, 0));
        if (Piece is not null)
        {
            (runs.Data.RoomID, runs.Data.Seed) = FindPiece(row.MapLayout);
            runs.Data.RoomGeneratorSeed = runs.Data.Seed;
        }

        Scenes.Load(GameScenes.Run);
    }

    /// <summary>Once the run stands: at each altar and each trainer in the skipped rooms the hero has chosen one of the power-ups that they offer.</summary>
    public void TakeWhatWasOffered()
    {
        var (powerUps, altar, trainer) = (Session.Get<PowerUpModule>(), Session.Get<AttributeAltarService>(), World.First<TrainerModule>()!);
        var layout = Session.Get<DungeonService>().GetDungeon(Dungeon)!.Difficulties![(int)Difficulty].MapLayout;
        foreach (var room in RoomsTo(layout, Session.Get<AdventureService>().Data!.Seed).SkipLast(1))
        {
            var offer = room.GetBonusChunkType(Difficulty) switch
            {
                BonusChunkType.Altars => altar.DrawOffer(powerUps),
                BonusChunkType.Equip => trainer.GetPowerupIDs(),
                _ => [],
            };
            if (offer.Count > 0)
                powerUps.AddPowerUp(offer[^1], ignoreAnalytics: true);
        }
    }

    /// <summary>Right after <see cref="Begin"/>: the hero arrives wounded, cursed and with skulls to spend, so that every bonus room is of use.</summary>
    public static void MakeNeedy()
    {
        const int firstCurse = 1;
        var run = DIContainer.Application!.Get<AdventureService>()!.Data!;
        (run.Health, run.OpenedCurseSlots, run.Curses) = (100, 1, [firstCurse]);
        run.Inventory.Add(new ProductStack(ProductID.Skull, 200));
    }

    /// <summary>One more creature, which the room does not wait for.</summary>
    /// <param name="seed">Elites of one kind differ by it.</param>
    public static EnemyCharacter Summon(
        int id, Vector3 position, CreatureQuality quality = CreatureQuality.Common, int seed = 0, GameDifficulty? difficulty = null)
    {
        EnemyCharacter made = null!;
        var (map, data) = (Session.Get<MapDataModule>(), Session.Get<GameDesignDatabase>().Creatures[id]);
        Session.Get<CreatureFactory>().CreateAsync(
            data, map.CurrentRoomLevel, difficulty ?? (GameDifficulty)map.CurrentDifficulty, id + seed, position, Turn.ByYaw(180),
            creature => made = creature, quality);
        made.IgnoreSpawnCount = true;
        return made;
    }

    /// <summary>Replaces the chests of a treasure room by the one that these two rolls give.</summary>
    public static SceneObject PlaceChest(float drop, float lockValue)
    {
        World.All<ChestModule>().ForEach(chest => chest.Object.Destroy());
        GuaranteedRandom.Init(null);
        var place = World.All<TreasureChestSpawner>().Single(spawner => spawner._chestsData == Chests.Sure);
        place.Spawn(difficulty: 0, drop, lockValue, bonuses: null);
        return place.Object.Children[^1];
    }

    /// <summary>The room that begins a run holds fewer creatures than any other, so it comes last.</summary>
    private (long Room, int Seed) FindPiece(string layout)
    {
        var map = MapLayout.Read(layout);
        var wanted = (layout, Difficulty, Piece, ShowsOtherFace);
        if (!Found.TryGetValue(wanted, out var found))
            Found[wanted] = found = Search(map);

        // the dice go on from there, however it was found
        _ = Pieces(RoomDeal.Deal(map, found.Seed)[found.Room].Data, found.Seed);
        return (map[found.Room].Data.RoomID, found.Seed);
    }

    private (int Room, int Seed) Search(List<RoomNode> map)
    {
        var runs = Enumerable.Range(0, 400).Select(seed => (Seed: seed, Rooms: RoomDeal.Deal(map, seed))).ToList();

        // some pieces have but one face
        return Through(ShowsOtherFace).Concat(Through(!ShowsOtherFace)).First();

        IEnumerable<(int Room, int Seed)> Through(bool otherFace) => Enumerable.Range(0, map.Count).OrderBy(i => map[i].Inputs.Count == 0)
            .SelectMany(i => runs.Where(run => RunTurn.Face([false, true], run.Seed) == otherFace && Pieces(run.Rooms[i].Data, run.Seed).Contains(Piece))
                .Select(run => (i, run.Seed)));
    }

    /// <summary>Draws as the room generator does.</summary>
    private IEnumerable<string> Pieces(MapRoomData room, int seed)
    {
        Dice.Rules.Seed(seed);
        var plan = RoomPlan.Draw(room, Difficulty, allRoomsRandom: false);
        var chunks = RunMap.Environments.Draw(room, plan)!.Chunks;
        var grounds = plan.MainChunk < MapRoomData.RandomChunk ? [] : plan.Challenge == ChallengeRoomType.None
            ? chunks.GetMainChunks(seed)
            : chunks.GetChallengeChunks(plan.Challenge, plan.IsCustom, Difficulty)!;
        string[] names = [Draw(grounds, plan.MainChunk), Draw(chunks.GetBonusChunks(plan.Type, plan.IsCustom) ?? [], plan.BonusChunk)];
        return names;

        static string Draw(List<MapChunkData> pieces, int index) =>
            pieces.Count == 0 ? "" : pieces[(uint)index < pieces.Count ? index : Dice.Rules.Int(0, pieces.Count)].Chunk.Asset!.Name;
    }

    /// <summary>From the first room to the one that the run begins with.</summary>
    public List<MapRoomData> RoomsTo(string layout, int run)
    {
        var map = new MapLayoutModule();
        map.SetData(layout, run);
        List<MapRoomData> rooms = [map.GetEntryRoom()!];
        while (rooms.Count <= Room && map.GetNextRoomData(rooms[^1].RoomID, leftDoor: true) is { } left)
            rooms.Add(left.BonusChunk == BonusChunkType.Challenge ? map.GetNextRoomData(rooms[^1].RoomID, leftDoor: false) ?? left : left);
        return rooms;
    }
}
