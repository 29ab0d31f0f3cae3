using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Dungeon;

namespace Playing;

/// <summary>
/// Whoever leads a room, alone with a hero who now and then stands still and lets his bow work: how soon he announces something, and whether it meets him.
/// </summary>
internal static class Leaders
{
    /// <summary>Seconds for which the hero stands, before he takes root, and for which he then fights as ever.</summary>
    private const float Stands = 3.9f, Fights = 3;

    /// <summary>Metres from which he begins to do so.</summary>
    private const float BowRange = 4.5f;

    /// <summary>Any 50 seeds in a row cover five fights of dungeons 2 to 6 on Medium and Hard; about half of them are led.</summary>
    public static string Run(int seed)
    {
        using var fight = new MeasuredFight(seed, room: 2 + seed / 10 % 5);
        var (session, health) = (fight.Session, fight.Health);
        var (who, first, second, since) = ("nobody", 0f, 0f, 0f);
        var (isAnnounced, isHurt, bouts) = (false, false, new List<string>());
        while (!fight.IsOver)
        {
            var awake = World.All<EnemyCharacter>().FindAll(static one => one.IsAlive && one.Controller.GetModule<RestModule>() is not { IsResting: true });
            var (leader, isAlone) = (awake.Find(static one => one.LeadsTheRoom), awake.Count == 1);
            if (leader?.Controller.GetModule<CrownModule>() is { IsCovered: false } crown)
            {
                who = $"{leader.ID}";
                (first, second) = crown.IsFree ? (first, second + Clock.Delta) : (first + Clock.Delta, second);
            }
            else
            {
                isAlone = false;
            }

            var daze = leader?.Controller.GetModule<DazeModule>();
            if (!isAlone || since > Stands + Fights || since == 0 && (daze is { IsDazed: true } or { Threatens: true } || !IsAfar(leader!)))
                (since, isAnnounced, isHurt) = (0, false, false);
            else
                since += Clock.Delta;
            if (since is > 0 and < Stands)
            {
                session.Player.LetGo();
                if (!isAnnounced && daze is { Threatens: true })
                    bouts.Add($"{since:0.0}");
                isAnnounced |= daze is { Threatens: true };
                if (!isHurt && health.Value < health.MaxValue)
                    bouts.Add($"hurt at {since:0.0},");
                isHurt |= health.Value < health.MaxValue;
            }
            else
            {
                if (since > Stands && since - Clock.Delta <= Stands && !isHurt)
                    bouts.Add(isAnnounced ? "unhurt," : "idle,");
                session.Player.Turn();
            }

            health.Value = health.MaxValue;
            session.Host.Step();
        }

        return $"{fight}, {fight.Waves.Shape}, led by {who}: halves {first:0.0} and {second:0.0} s; "
            + string.Join(" ", bouts);
    }

    /// <summary>The hero shoots at him from where no blade reaches.</summary>
    private static bool IsAfar(EnemyCharacter leader) => World.First<PlayerCharacter>() is { } hero
        && Vector3.Distance(hero.Object.Position, leader.Object.Position) is var distance && distance > BowRange
        && distance < hero.Controller.GetModule<BaseEnemyModule>()!.Reach;
}
