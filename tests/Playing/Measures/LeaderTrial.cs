using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Playing;

/// <summary>
/// Who leads the fights of a first try: for how long he is fought, how often he does what he is known for in each half of that, and what he does to a hero who
/// stops before him.
/// </summary>
internal static class LeaderTrial
{
    /// <summary>Seconds after which a fight is given up.</summary>
    private const float Limit = 200;

    /// <param name="stops">Whenever the hero is alone with him, he now and then stands and lets his bow work.</param>
    /// <returns>Empty if nobody leads that room.</returns>
    public static string Meet(Arrival arrival, int hero, int room, int seed, bool stops)
    {
        using var session = new Session(arrival.Wake(seed), player: () => Campaign.NewPlayer(Skill.Practised));
        session.Until(() => Session.IsInTown);
        var outing = new Outing(arrival.Dungeon, arrival.Difficulty, hero, room);
        outing.Begin();
        session.Until(() => MapEventsModule.IsRoomPrepared);
        outing.TakeWhatWasOffered();
        var creatures = Session.Get<MapEnemiesModule>();
        if (creatures.WaveEnemySpawner is not ({ HasCaptain: true } or { IsLeaderLast: true }) || creatures.RemainingEnemyCount <= 0)
            return "";
        var player = World.First<PlayerCharacter>()!.Controller;
        var (own, start, lost, shape) = (player.GetModule<AttributesModule>()!.Hits, Clock.Time, 0f, creatures.WaveEnemySpawner.Shape);
        Dictionary<string, float> taken = [];
        MapEnemiesModule.OnLeaderCame += leader => leader.Controller.GetModule<HitableModule>()!.OnHit += hit =>
            taken[DeedTrial.NameOf(hit)] = taken.GetValueOrDefault(DeedTrial.NameOf(hit))
                + hit.damage / leader.Controller.GetModule<AttributesModule>()!.Hits.MaxValue;
        var (who, deed, seconds, times) = ("nobody", default(EliteDeed), new float[2], new int[2]);
        var stop = new Stop();
        while (creatures.RemainingEnemyCount > 0 && Clock.Time - start < Limit)
        {
            var leader = World.All<EnemyCharacter>().Find(static one => one is { LeadsTheRoom: true, IsAlive: true })?.Controller;
            if (leader?.GetModule<CrownModule>() is { } crown)
            {
                (who, deed) = ($"{leader.Object.Get<EnemyCharacter>()!.ID}", leader.GetModule<EliteDeed>()!);
                var half = crown.IsFree ? 1 : 0;
                seconds[half] += crown.IsCovered || leader.GetModule<RestModule>() is { IsResting: true } ? 0 : Clock.Delta;
                times[half] = deed.Times - times[0] * half;
            }

            var stands = stops && stop.GoesOn(leader, isHurt: own.Progress < 1);
            lost += 1 - own.Progress;
            own.Value = own.MaxValue;
            if (stands)
                session.Player.LetGo();
            else
                session.Player.Turn();
            session.Host.Step();
        }

        return $"{arrival.Dungeon} {arrival.Difficulty}, hero {hero}, room {room}, {shape}: {Clock.Time - start,3:0} s, {lost:0.0} bars; "
            + $"{who} {deed?.Words} for {seconds[0]:0} + {seconds[1]:0} s, {times[0]} + {times[1]} times: "
            + string.Join(", ", taken.OrderByDescending(static one => one.Value).Select(static one => $"{one.Value:0%} {one.Key}"))
            + (stops ? $"; stops: {string.Join(", ", stop.Told)}" : "");
    }

    /// <summary>How soon the leader announces something against a hero who stands where no blade reaches, and how soon that meets him.</summary>
    private sealed class Stop
    {
        /// <summary>Seconds for which he stands, before he takes root, and for which he then fights as ever.</summary>
        private const float Stands = 3.9f, Fights = 3;

        /// <summary>Metres from which he begins to do so.</summary>
        private const float BowRange = 4.5f;

        private float _since;
        private string _announced = "nothing", _hurt = "unhurt";

        public List<string> Told { get; } = [];

        public bool GoesOn(ModulesController? leader, bool isHurt)
        {
            var awake = World.All<EnemyCharacter>().Count(static one => one.IsAlive && one.Controller.GetModule<RestModule>() is not { IsResting: true });
            if (awake != 1 || leader?.GetModule<CrownModule>() is not { IsCovered: false } || leader.GetModule<DazeModule>() is not { } daze
                || _since > Stands + Fights || (_since == 0 && (daze.IsDazed || daze.Threatens || !IsAfar(leader.Object.Position))))
            {
                (_since, _announced, _hurt) = (0, "nothing", "unhurt");
                return false;
            }

            var before = _since;
            _since += Clock.Delta;
            if (_since >= Stands)
            {
                if (before < Stands)
                    Told.Add($"{_announced} and {_hurt}");
                return false;
            }

            if (daze.Threatens && _announced == "nothing")
                _announced = $"a threat after {_since:0.0} s";
            if (isHurt && _hurt == "unhurt")
                _hurt = $"hurt after {_since:0.0} s";
            return true;
        }

        private static bool IsAfar(Vector3 leader) => World.First<PlayerCharacter>() is { } hero
            && Vector3.Distance(hero.Object.Position, leader) is var distance && distance > BowRange
            && distance < hero.Controller.GetModule<BaseEnemyModule>()!.Reach;
    }
}
