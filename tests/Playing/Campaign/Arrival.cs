using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Playing;

/// <summary>The save of a campaign's player before his first try of a dungeon. From it that try can be played again and again, with other dice.</summary>
internal sealed record Arrival(string Arrivals, int Dungeon, GameDifficulty Difficulty)
{
    private const string TimeFile = "time";

    private string Folder => Path.Combine(Arrivals, $"{(int)Difficulty}-{Dungeon}");

    public static IEnumerable<Arrival> In(string arrivals) => Directory.GetDirectories(arrivals).Order().Select(At);

    public static Arrival At(string folder)
    {
        var name = Path.GetFileName(folder).Split('-');
        return new Arrival(Path.GetDirectoryName(folder)!, int.Parse(name[1]), (GameDifficulty)int.Parse(name[0]));
    }

    public void Keep(Session session)
    {
        SaveSystem.Save();
        Copy(Files.UserFolder, Folder);
        File.WriteAllText(Path.Combine(Folder, TimeFile), $"{session.Host.UtcNow.Ticks}");
    }

    /// <summary>The machine on which he plays, as he left it that day.</summary>
    public TestHost Wake(int seed)
    {
        var time = new DateTime(long.Parse(File.ReadAllText(Path.Combine(Folder, TimeFile))), DateTimeKind.Utc);
        var host = new TestHost(seed, time);
        Copy(Folder, Files.UserFolder);
        return host;
    }

    /// <param name="hero">Another than his own is given to him, with the same level and the same ranks of talents.</param>
    public RunStory Try(int seed, int hero, Skill skill)
    {
        using var session = new Session(Wake(seed), player: () => Campaign.NewPlayer(skill));
        session.Until(() => Session.IsInTown);
        Become(hero);
        new TownWays(session).Settle();
        new Townsman(session).SetOut(Dungeon, Difficulty);
        return RunStory.Watch(session, isTireless: true);
    }

    /// <summary>The very first run, for which there is no save.</summary>
    public static RunStory TryFirst(int seed, Skill skill)
    {
        using var session = new Session(seed, player: () => Campaign.NewPlayer(skill));
        return RunStory.Watch(session, isTireless: true);
    }

    private static void Become(int hero)
    {
        var (heroes, talents) = (Session.Get<HeroService>(), Session.Get<HeroTalentsService>());
        var own = heroes.SelectedHeroID;
        while (heroes.IsHeroLocked(hero) || heroes.GetHeroLevel(hero) < heroes.GetHeroLevel(own))
            heroes.Unlock(hero);
        foreach (var (had, talent) in Townsman.Talents(own).Zip(Townsman.Talents(hero)).Where(pair => pair.First.CurrentLevel.Value >= 0))
        {
            talent.CurrentLevel.Value = Math.Min(had.CurrentLevel.Value, talent.MaxLevel);
            talents.TalentLevels[HeroTalentsService.GetTalentIdentifier(talent)] = talent.CurrentLevel.Value;
        }

        heroes.SelectHero(hero);
    }

    public static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from))
            File.Copy(file, Path.Combine(to, Path.GetFileName(file)), overwrite: true);
        foreach (var folder in Directory.GetDirectories(from))
            Copy(folder, Path.Combine(to, Path.GetFileName(folder)));
    }
}
