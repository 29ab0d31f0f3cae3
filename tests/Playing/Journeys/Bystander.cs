using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Playing;

/// <summary>How long the hero only looks on in a fight: he walks a little, stops, and has nobody to strike, though a creature is in the picture.</summary>
internal static class Bystander
{
    /// <summary>Seconds of each fight, in which nothing fells the hero.</summary>
    private const float Long = 60;

    /// <summary>Seconds for which he walks, and for which he then stands.</summary>
    private const float Walk = 0.7f, Stop = 1.2f;

    /// <summary>Nobody notices a shorter wait.</summary>
    public const float Noticed = 0.12f;

    /// <summary>Any 30 seeds in a row cover an early and a later fight of dungeons 2 to 6 with each hero.</summary>
    public static string Run(int seed)
    {
        var (dungeon, hero, room) = (2 + seed % 5, 1 + seed / 5 % 3, seed / 15 % 2 == 0 ? 1 : 5);
        using var session = new Session(seed, Past.Beginner, () => Campaign.NewPlayer());
        session.Until(() => Outing.CanBegin);
        new Outing(dungeon, GameDifficulty.Medium, hero, room).Begin();
        session.Until(() => MapEventsModule.IsRoomPrepared && World.First<EnemyCharacter>() is not null);
        var (stood, idle) = Watch(session.Host, session.Player, Long);
        return $"dungeon {dungeon}, hero {hero}, room {room}: {idle.Values.Sum() / stood:0.0%} of {stood:0} s" +
            string.Concat(idle.OrderByDescending(static one => one.Value).Select(static one => $"\n      {one.Value:0.0} s {one.Key}"));
    }

    /// <summary>Empty while he walks, strikes, shoots or recovers from that, and while there is nobody.</summary>
    public static string Reason()
    {
        if (World.First<PlayerCharacter>() is not { IsAlive: true, Controller: var hero })
            return "";
        var here = hero.Object.Position;
        var nearest = World.All<EnemyCharacter>().FindAll(static one => one.IsAlive).MinBy(one => Vector3.Distance(here, one.Object.Position));
        var (eyes, bow) = (hero.GetModule<NearestEnemyModule>()!, hero.GetModule<PlayerRangedWeaponCombatModule>()!);
        var (blade, strikes) = (hero.GetModule<PlayerMeleeWeaponCombatModule>()!, bow.IsAttacking || !bow.IsDue);
        strikes |= blade.IsAttacking || (!blade.IsDue && eyes.Enemy is { } beside && bow.IsInMinAttackRange(beside.Object.Position));
        if (nearest is null || strikes || hero.GetModule<MovementModule>()!.InMovement)
            return "";
        if (!eyes.RoundIsActive)
            return "the fight has not begun";
        if (TurningPointModule.Wastes(eyes.Enemy))
            return "nothing hurts the boss";
        if (eyes.Enemy is { } enemy)
            return bow.CanAttack(enemy) ? "he turns" : !enemy.CanBeHit(bow) ? "the nearest cannot be hurt"
                : $"he may not strike at {Vector3.Distance(here, enemy.Object.Position):0.0} m";
        if (nearest.Controller.GetModule<RestModule>() is { IsResting: true })
            return "the nearest is asleep";
        if (Vector3.Distance(here, nearest.Object.Position) > eyes.Reach)
            return "the nearest is out of reach";
        return bow._lineOfSightModule!.StopsShots(nearest.Object.Position, out var place) ? $"hidden by {NameAt(place)}" : "he has not seen the nearest";
    }

    /// <param name="player">Chooses cards.</param>
    /// <returns>For how long he stood while somebody was there, and for how much of that he had nothing to do, by reason.</returns>
    public static (float Stood, Dictionary<string, float> Idle) Watch(TestHost host, Player player, float seconds)
    {
        var (life, hands, leg, stood) = (Session.Get<AttributesModule>(DIConstants.Player).Hits, new Hands(), 0f, 0f);
        var (last, lasted) = ("", 0f);
        Dictionary<string, float> idle = [];
        for (var end = Clock.Time + seconds; Clock.Time < end && Session.Get<MapEnemiesModule>().RemainingEnemyCount > 0; host.Step())
        {
            life.Value = life.MaxValue;
            if (Session.Get<WindowManager>().FocusedWindow is not null)
                player.Turn();
            else if ((leg -= Clock.Delta) <= 0)
                leg = Stroller.Go(hands) ? Walk : Stop;
            var stands = World.First<PlayerCharacter>()?.Feet is { InMovement: false } && World.All<EnemyCharacter>().Exists(IsThere);
            stood += stands ? Clock.Delta : 0;
            var reason = stands ? Reason() : "";
            if (reason != last && lasted > Noticed && last != "")
                idle[last] = idle.GetValueOrDefault(last) + lasted;
            (last, lasted) = (reason, reason == last ? lasted + Clock.Delta : Clock.Delta);
        }

        hands.LetGo();
        return (stood, idle);
    }

    /// <summary>In the picture, and awake.</summary>
    private static bool IsThere(EnemyCharacter one) =>
        one.IsAlive && one.Controller.GetModule<RestModule>() is not { IsResting: true }
        && Camera.Main?.ToView(one.Object.Position) is { X: > 0 and < 1, Y: > 0 and < 1 };

    private static string NameAt(Vector3 place)
    {
        List<Collider> touched = [];
        Physics.Overlap(place, 0.1f, Layers.All, touched);
        return string.Join(", ", touched.Select(static one => one.Object.Name).Distinct());
    }
}
