/*
 * Plays a long night with a practised automatic player and tells wave by wave how much life it
 * cost. The entry methods turn a seed or a campaign's arrival into a hero, a night and a number of
 * earlier wins, set up the session and hand over to Watch. Watch begins the outing again until the
 * wanted night has come, then samples the hero's life in each step until he falls or the result is
 * shown. Prepare brings hero, perks and gear to a level and may be repeated.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Playing;

/// <summary>How near a long night comes to a veteran's life, wave by wave.</summary>
internal static class Nights
{
    /// <summary>
    /// The seed arithmetic of the Run methods writes the 4 out, and only Meet uses Kinds, so a
    /// change must touch both.
    /// </summary>
    private const int LongNight = 1001, Kinds = 4;

    /// <summary>Any 12 seeds in a row cover the four nights with each hero; after those he has won one before, and so on.</summary>
    public static string Run(int seed) => Run(seed, account: 27, heroLevel: 13);

    /// <summary>The same as somebody who has come to Hard.</summary>
    public static string RunOnHard(int seed) => Run(seed, account: 54, heroLevel: 54);

    /// <summary>Only first nights: as somebody who has bought nothing, who wears his best, whose best is far above him, and who owns everything.</summary>
    public static string RunFirst(int seed)
    {
        // Hero level and gear level are separate here, so that gear can be far ahead of the hero:
        // the hoarder is at 30 in gear of 60.
        var (who, past, heroLevel, gearLevel) = (seed % 4) switch
        {
            0 => ("poor", Past.Veteran with { Items = 0 }, 5, 5),
            1 => ("usual", Past.Veteran, 13, 13),
            2 => ("rich", Past.Veteran with { Items = 200 }, 13, 28),
            _ => ("hoarder", Past.Hoarder, 30, 60),
        };
        // The kind of player changes fastest, then the hero, then the night, so 48 seeds in a row
        // cover each combination once. Seed 29 is the usual player (29 % 4 = 1) with hero 2 (1 + 7
        // % 3) on night index 2.
        return $"{who,-7} {Run(past, hero: 1 + seed / 4 % 3, night: seed / 12 % 4, won: 0, heroLevel, gearLevel, seed)}";
    }

    /// <summary>The next night of a campaign's player, as he is dressed.</summary>
    public static string Meet(Arrival arrival, int hero, int won, int seed)
    {
        using var session = new Session(arrival.Wake(seed), player: () => Campaign.NewPlayer(Skill.Practised));
        session.Until(() => Outing.CanBegin);
        var level = Session.Get<HeroService>().GetHeroLevel(Session.Get<HeroService>().SelectedHeroID);
        // The hero asked for is brought up to the level of the selected one, so that a change of
        // hero does not make the player weaker.
        while (Session.Get<HeroService>().GetHeroLevel(hero) < level)
            Session.Get<HeroService>().Unlock(hero);
        for (var i = 0; i < won; i++)
            Session.Get<DungeonService>().IncreaseDungeonFinished(LongNight, difficulty: 0);
        return $"{(int)arrival.Difficulty}-{arrival.Dungeon} {Watch(session, hero, night: seed % Kinds)}";
    }

    /// <summary>
    /// Seed 17 gives hero 3 (1 + 17 % 3), night index 1 (5 % 4) and one night won before (17 / 12).
    /// </summary>
    private static string Run(int seed, int account, int heroLevel) =>
        Run(Past.Veteran with { Level = account }, hero: 1 + seed % 3, night: seed / 3 % 4, won: seed / 12, heroLevel, heroLevel, seed);

    private static string Run(Past who, int hero, int night, int won, int heroLevel, int gearLevel, int seed)
    {
        var past = who with
        {
            More = services =>
            {
                // The wins are added here and not in Prepare, which Watch repeats after each
                // beginning and which would then count them again.
                for (var i = 0; i < won; i++)
                    services.Get<DungeonService>()!.IncreaseDungeonFinished(LongNight, difficulty: 0);
                Prepare(services, hero, heroLevel, gearLevel);
            },
        };
        using var session = new Session(seed, past, () => Campaign.NewPlayer(Skill.Practised));
        session.Until(() => Outing.CanBegin);
        return Watch(session, hero, night, services => Prepare(services, hero, heroLevel, gearLevel));
    }

    private static string Watch(Session session, int hero, int night, Action<DIContainer>? prepare = null)
    {
        // The outing is begun night + 1 times and only the last one is played: for night index 2
        // two are left as soon as their room is ready.
        for (var i = 0; i <= night; i++)
        {
            // The spawner of the outing before may still be found after Begin, so the wait below
            // asks for a different one.
            var last = World.First<WaveEnemySpawner>();
            new Outing(LongNight, Hero: hero, Room: Outing.Arena).Begin();
            prepare?.Invoke(DIContainer.Application!);
            session.Until(() => World.First<WaveEnemySpawner>() is { } waves && waves != last && MapEventsModule.IsRoomPrepared);
        }

        var (waves, modules) = (World.First<WaveEnemySpawner>()!, World.First<PlayerCharacter>()!.Controller);
        var (life, windows, start) = (modules.GetModule<AttributesModule>()!, Session.Get<WindowManager>(), Clock.Time);
        List<(float At, float Least, float Lost, int Most)> story = [];
        // Health is a share of the full life, so 1 is unhurt.
        var (falls, health, elites, shown) = (0, 1f, 0, 0);
        life.OnDeath += () => falls++;
        Character.OnCharacterDeath += one =>
        {
            // An elite is counted as it dies, and only if it has a deed to show; those still alive
            // at the end are missing from both numbers.
            if (one is EnemyCharacter { Quality: CreatureQuality.Elite } && one.Controller.GetModule<EliteDeed>() is { } deed)
                (elites, shown) = (elites + 1, shown + (deed.IsShown ? 1 : 0));
        };
        session.Until(() =>
        {
            // Several waves may begin between two looks, and each needs its own entry, or the
            // later lists would no longer match the wave numbers.
            while (story.Count < waves.WavesBegun)
                story.Add((Clock.Time - start, 1, 0, 0));
            var now = life.Hits.Progress;
            // Losses are summed without setting healing against them: from 1 to 0.7, up to 0.9 and
            // down to 0.6 makes 0.6 lost, while the least is 0.6 too. What happens before the
            // first wave belongs to none.
            if (story.Count > 0)
                story[^1] = story[^1] with
                {
                    Least = Math.Min(story[^1].Least, now),
                    Lost = story[^1].Lost + Math.Max(0, health - now),
                    Most = Math.Max(story[^1].Most, waves.Standing),
                };
            health = now;
            return falls > 0 || windows.IsFocusedWindow(Windows.GameResult);
        }, limit: 1800);
        // A victory is already in the count, so it is taken out again to leave the wins before
        // this night: with 2 before, a win makes 3 - 1 and a fall leaves 2.
        var won = Session.Get<DungeonService>().GetDungeonFinishedCount(LongNight, difficulty: 0) - (falls > 0 ? 0 : 1);
        var (numbers, creatures) = (Session.Get<GearAdviser>().Now, waves.GetWave(0)!.PreparedSpawns[0].CreatureLevel);
        return $"{numbers.Melee}/{numbers.Ranged}/{numbers.HealthAndArmor} against level {creatures}, "
            + $"night {night + 1} after {won} won, hero {hero}: {(falls > 0 ? "fell" : "won")} in wave {story.Count}/{waves.WavesCount} "
            + $"after {Clock.Time - start:0} s; least health {string.Join(' ', story.Select(wave => $"{wave.Least * 100:0}"))}; "
            + $"lost {string.Join(' ', story.Select(wave => $"{wave.Lost * 100:0}"))}; "
            + $"most at once {string.Join(' ', story.Select(wave => wave.Most))}; "
            + $"elites who showed what they are known for {shown}/{elites}; "
            + $"waves came at {string.Join(' ', story.Select(wave => $"{wave.At:0}"))}";
    }

    /// <summary>The hero comes to that level, wears the rarest that he has for each place, and has a third of all perks.</summary>
    public static void Prepare(DIContainer services, int hero, int level, int? gearLevel = null)
    {
        // Levels and perks are only raised, so a hero who is further on stays so.
        var (heroes, worn) = (services.Get<HeroService>()!, services.Get<EquipService>()!);
        while (heroes.GetHeroLevel(hero) < level)
            heroes.Upgrade(hero);
        // Whole numbers: a perk of at most 10 levels comes to 3, one of at most 2 gains nothing.
        foreach (var perk in services.Get<PlayerPerksService>()!.Perks)
            perk.CurrentLevel.Value = Math.Max(perk.CurrentLevel.Value, perk.MaxLevel / 3);
        // The rarest come first and only a strictly rarer one replaces what is worn, so equals do
        // not change places. The list is a copy, which equipping cannot alter during the loop.
        foreach (var item in services.Get<InventoryService>()!.Equipments.Value.OrderByDescending(item => item.Rarity).ToList())
            if (worn.CanEquip(item, out var place) && (worn.Slots.GetValueOrDefault(place) is not { } old || old.Rarity < item.Rarity))
                worn.Equip(item, place);
        // Unlike the hero's level this is set outright, so gear can also come down; empty places
        // are skipped.
        foreach (var item in worn.Slots.Values)
            item?.Level = gearLevel ?? level;
    }
}
