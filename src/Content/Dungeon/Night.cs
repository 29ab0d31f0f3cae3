using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Content;

/// <summary>
/// One of the long nights, which take turns. Each has its own guests, something that goes on until the morning, and a master who comes last. Who has won one
/// of them does not see the morning so soon: there are small hours before a second master comes.
/// </summary>
/// <param name="Key">Of its name; the text that tells its rule has "_description" behind it.</param>
/// <param name="Packs">One for each wave but the last.</param>
/// <param name="Master">The pack that ends a first night.</param>
/// <param name="SmallHours">Its own waves in the small hours. After them come those of the other nights.</param>
/// <param name="SecondMaster">The pack that ends all later nights.</param>
internal sealed record Night(string Key, Sprite Icon, Plan Plan, int[] Packs, int Master, int[] SmallHours, int SecondMaster)
{
    /// <summary>Seconds after which the next wave comes at the latest, and for which the night's rule can be read.</summary>
    private const float Apart = 40, Announcement = 6;

    /// <summary>Seconds for which a wave is called out.</summary>
    private const float Notice = 2.5f;

    /// <summary>How many levels the last waves of a first night are above the first, how many more each won night adds, and how many of those count.</summary>
    private const float Rise = 16, Higher = 5;
    private const int MostSteps = 12;

    /// <summary>How many won nights make the first waves of the next one harder, which are also those that make it longer.</summary>
    private const int MostAhead = 3;

    /// <summary>
    /// Creatures of level 0 suit a hero of the first strength, and those of each further level one who has the second more. He meets those who suit him, so
    /// that a night lasts as long in old boots as in the best armour. In return a strong hero's first won nights make the next ones longer but no stronger.
    /// </summary>
    private const float Weakest = 50, StrongerByLevel = 8;

    /// <summary>They are at most so many levels below the room's, and above it.</summary>
    private const int MostMercy = 20, MostLead = 45;

    /// <summary>The prize of a first won night. The next ones follow, each worth more and with its own piece; the last one is for all later nights.</summary>
    private const int FirstPrize = 105, Prizes = 5;

    /// <summary>The pack of the first of all bosses. By now he has learnt what he shows to others on Hard, and somebody rings a bell for him.</summary>
    private const int Gatepost = 77;

    public static readonly Night[] All =
    [
        new("dungeons/night_guests", Icons.Lantern, EventPlans.Night, [71, 72, 73, 74, 703, 75, 706, 707, 705, 702, 701], Gatepost, [708, 704, 780], 778),
        new("dungeons/night_carts", Icons.Pickaxe, EventPlans.CartNight, [721, 722, 728, 725, 726, 720, 724, 723, 727, 731, 733], 730, [732, 735], 736),
        new("dungeons/night_gong", Icons.Bell, EventPlans.GongNight, [741, 742, 746, 744, 743, 748, 747, 745, 750, 751, 753], 752, [754, 755], 756),
        new("dungeons/night_trunks", Icons.Log, EventPlans.TrunkNight, [761, 762, 766, 763, 765, 764, 767, 768, 770, 771, 773], 772, [774, 775], 776),
    ];

    /// <summary>How many waves come, and how many nights were won before. Outside of a run it is the longest night.</summary>
    private static (int Waves, int Won) Length =>
        Scene is { } scene && scene.Get<MapDataModule>() is { CurrentDungeon: { } dungeon } map && scene.Get<DungeonService>() is { } dungeons
            ? (dungeons.GetWavesCount(dungeon, map.CurrentDifficulty), dungeons.GetDungeonFinishedCount(dungeon.ID, map.CurrentDifficulty))
            : (int.MaxValue, 1);

    /// <summary>How many levels the first creatures are above the room's to suit the hero; less than 0 for a weak one.</summary>
    private static int Lead
    {
        get
        {
            if (Scene is not { } scene || scene.Get<GearAdviser>() is not { } gear || scene.Get<MapDataModule>() is not { } map)
                return 0;
            var equals = (gear.Now.Mean - Weakest) / StrongerByLevel;
            return (int)Math.Clamp(equals - map.CurrentContentLevel, -MostMercy, MostLead);
        }
    }

    /// <summary>A guild that has come to Hard meets guests who fight as on Medium.</summary>
    private static GameDifficulty Manners => Scene is { } scene && scene.Get<DungeonService>() is { } dungeons
        && dungeons.GetHighestDifficulty(scene.Get<UserProfileService>()?.LevelSystem.CurrentLevel ?? 0) >= (int)GameDifficulty.Hard
        ? GameDifficulty.Medium : GameDifficulty.Easy;

    private static DIContainer? Scene => Workflow.IsCreated ? Workflow.Instance.DIContainer : null;

    private IEnumerable<Night> Others => All.Where(night => night != this);

    public PlannedChunk Ground(Palette palette) => new(Key.Split('/')[^1], Plan, palette, 41)
    {
        Things = chunk =>
        {
            var ((waves, won), lead) = (Length, Lead);
            var skipped = (int)(Math.Max(0, lead) / Higher); // so many nights would have made them as strong
            var packs = Until(waves);
            var rise = Rise + Higher * Math.Clamp(won - skipped, 0, MostSteps);
            return
            [
                .. Waves.Long(chunk, Apart, Notice, Manners, lead, rise, Math.Min(Math.Max(won, skipped), MostAhead), packs, hasHost: packs[^1] == Gatepost),
                Announced(),
                Daybreak.Over(chunk.Places(Signs.Lamp).First()),
                .. Prize(chunk, FirstPrize + Math.Min(won, Prizes - 1)),
            ];
        },
    };

    /// <summary>Whoever beats the master has beaten the night, so nobody comes after him.</summary>
    private int[] Until(int waves)
    {
        if (waves <= Packs.Length + 1)
            return [.. Packs.Take(waves - 1), Another(Master, SecondMaster)];
        var smallHours = SmallHours.Concat(Others.SelectMany(night => night.SmallHours));
        return [.. Packs, .. smallHours.Take(waves - 1 - Packs.Length), Another(SecondMaster, Master)];
    }

    /// <summary>The first of these masters whom the player has not just met, or else one of another night.</summary>
    private int Another(params int[] masters)
    {
        var packs = Scene?.Get<GameDesignDatabase>()?.CreaturePacks;
        return masters.Concat(Others.Select(night => night.Master))
            .First(pack => packs?.GetValueOrDefault(pack)?.Entries[0].Creature.ID != MapBossModule.LastMet);
    }

    private SceneObject Announced() => new()
    {
        Name = "Rule",
        Components = { new OnRoomPrepared { Callback = Begin } },
    };

    private void Begin()
    {
        MapRoomActivityController.Announce(new(Icon, $"{Key}_description", Announcement));
        var rows = World.All<TrapMovementModule>().ConvertAll(row => row.Controller.GetModule<ActivateTrapModule>()!);
        if (rows.Count == 0 || World.First<WaveEnemySpawner>() is not { } waves)
            return;
        waves.OnWaveSpawned += Choose;
        Choose(Math.Max(0, waves.WavesBegun - 1));

        // every second row strikes, the others in the next wave; later one of those joins in, but not before the master
        void Choose(int wave)
        {
            var isStorm = wave >= Waves.FirstStorm && wave < waves.WavesCount - 1;
            foreach (var (i, row) in rows.Index())
                row.CanActivate = (i + wave) % 2 == 0 || (isStorm && (i + 1) % rows.Count == wave % rows.Count);
        }
    }

    /// <summary>It comes out of the ground beside the lamp once everybody is beaten.</summary>
    private static IEnumerable<SceneObject> Prize(PlannedChunk chunk, int pack)
    {
        var lamp = chunk.Places(Signs.Lamp).First();
        var chest = Chests.Reward(lamp.X, lamp.Y - Plan.Cell, pack, isLate: true);
        chest.Components.Add(new OnRoomCleared { Callback = chest.Get<MapRoomActivityRewardController>()!.Unlock });
        return [chest];
    }
}
