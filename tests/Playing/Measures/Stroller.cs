using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Playing;

/// <summary>
/// What a fight costs a hero who heeds no warning, but never stays: he walks a few steps anywhere, stops for a shot, and walks on; or he runs in a circle and
/// charges one shot after the other. Neither is to be enough from Medium on.
/// </summary>
internal static class Stroller
{
    /// <summary>Seconds of a fight after which it is given up.</summary>
    private const float Limit = 90;

    /// <summary>Seconds for which he walks, and for which he then shoots.</summary>
    private const float Walk = 1.2f, Stop = 0.45f;

    /// <summary>Metres that he wants free before him, and to the next creature.</summary>
    private const float Free = 2.5f, Room = 2;

    /// <summary>Seconds for which he runs each of eight ways, one after the other.</summary>
    private const float Arc = 0.4f;

    /// <param name="arrivals">Where the campaign's saves are; null for a beginner, whose hero and weapons have the level that the dungeon recommends.</param>
    /// <param name="skipped">So many rooms lie behind him when he begins.</param>
    /// <param name="skill">Of somebody who fights as well as he can instead; null for the one who strolls.</param>
    /// <param name="circles">In place of strolling.</param>
    public static string Stroll(
        string? arrivals, int dungeon, GameDifficulty difficulty, int seed, int hero, int skipped, Skill? skill, bool circles = false)
    {
        var host = arrivals is null ? new TestHost(seed) : new Arrival(arrivals, dungeon, difficulty).Wake(seed);
        using var session = new Session(host, arrivals is null ? Past.Beginner : null, () => Campaign.NewPlayer(skill ?? Skill.Quick));
        session.Until(() => Session.IsInTown);
        var outing = new Outing(dungeon, difficulty, hero, skipped) { IsFresh = skipped == 0, IsByChance = true };
        outing.Begin();
        session.Host.Step();
        session.Until(() => Scenes.Active == GameScenes.Run && MapEventsModule.IsRoomPrepared && World.First<EnemyCharacter>() is not null);
        outing.TakeWhatWasOffered();

        var (room, life) = (Session.Get<MapEnemiesModule>(), Session.Get<AttributesModule>(DIConstants.Player).Hits);
        Dictionary<string, float> blows = [];
        HashSet<EnemyCharacter> first = [];
        var (count, lostToFirst) = (0, 0f);
        World.First<PlayerCharacter>()!.Controller.GetModule<HitableModule>()!.OnHit += hit =>
        {
            var source = $"{(hit.hitter as Component)?.Object.GetAbove<EnemyCharacter>()?.ID} {(hit.damageSource as object ?? hit.hitter)?.GetType().Name}";
            blows[source] = blows.GetValueOrDefault(source) + hit.damage / life.MaxValue;
            lostToFirst += (hit.hitter as IOwnable)?.Owner is EnemyCharacter one && first.Contains(one) ? hit.damage / life.MaxValue : 0;
            count++;
        };
        var (seconds, lost, hands, leg) = (0f, 0f, new Hands(), 0f);
        var threatened = 0f;
        while (room.RemainingEnemyCount > 0 && seconds < Limit)
        {
            life.Value = life.MaxValue; // nobody falls before all is measured
            if (skill is not null || Session.Get<WindowManager>().FocusedWindow is not null)
                session.Player.Turn();
            else if (circles)
                Circle(hands, seconds);
            else if ((leg -= Clock.Delta) <= 0)
                leg = Go(hands) ? Walk : Stop;
            session.Host.Step();
            (seconds, lost) = (seconds + Clock.Delta, lost + 1 - life.Progress);
            if (room.WaveEnemySpawner is { WavesBegun: < 2 })
                first.UnionWith(World.All<EnemyCharacter>());
            if (threatened == 0 && BaseTarget.Shown.Count > 0)
                threatened = seconds;
        }

        hands.LetGo();
        var worst = string.Join(", ", blows.OrderByDescending(blow => blow.Value).Take(5).Select(blow => $"{blow.Key} {blow.Value:0%}"));
        return $"{dungeon} {difficulty}, room {skipped + 1}, hero {hero}, seed {seed}, {(skill is { } one ? one : circles ? "circles" : "strolls")}: " +
            $"{lost,5:0%} in {seconds:0} s, {lostToFirst:0%} of it to the first wave, which announces a blow after {threatened:0.0} s, {count} blows; {worst}";
    }

    /// <summary>He looks at nobody, only at the floor before him, and lets each shot go as soon as it is ready.</summary>
    private static void Circle(Hands hands, float seconds)
    {
        var (here, turn, ways) = (Sight.Flat(World.First<PlayerCharacter>()!.Object.Position), (int)(seconds / Arc) % Paths.Ways8.Length, Paths.Ways8);
        hands.Walk(ways[turn..].Concat(ways[..turn]).FirstOrDefault(way => Ground.Grid!.Sight(here, here + way)));
        hands.Charge(World.First<ChargeAttackModule>() is { Progress.Value: < 1 });
    }

    /// <summary>In turns he goes on, and stops.</summary>
    private static bool Go(Hands hands)
    {
        var (hero, floor) = (World.First<PlayerCharacter>()!, Ground.Grid!);
        if (hero.Feet is { InMovement: true })
        {
            hands.Walk(default);
            return false;
        }

        var here = Sight.Flat(hero.Object.Position);
        var others = World.All<EnemyCharacter>().FindAll(static one => one.IsAlive).ConvertAll(static one => Sight.Flat(one.Object.Position));
        var ways = Paths.Ways8.Where(way => floor.Sight(here, here + way * Free)).ToList();
        var free = ways.FindAll(way => others.TrueForAll(other => Vector2.Distance(other, here + way * Free) > Room));
        hands.Walk((free.Count > 0 ? free : ways).OrderBy(_ => Dice.Looks.Unit()).FirstOrDefault());
        return true;
    }
}
