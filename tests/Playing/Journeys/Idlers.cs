using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Playing;

/// <summary>Whether the creatures of a fight press the hero: for how long one near him stands there like furniture, and why.</summary>
internal static class Idlers
{
    /// <summary>Seconds of each fight, in which nothing fells the hero.</summary>
    private const float Long = 45;

    /// <summary>So near to the hero it is seen, and slower than this, in metres a second, it stands.</summary>
    private const float Near = 8, Slow = 0.2f;

    /// <summary>Nobody notices a shorter stand.</summary>
    private const float Noticed = 0.6f;

    /// <summary>So many of the longest stands are told.</summary>
    private const int Shown = 8;

    /// <summary>Any 20 seeds in a row cover an early and a later fight of dungeons 2 to 6 on Medium and Hard.</summary>
    public static string Run(int seed)
    {
        var (dungeon, difficulty, room) = (2 + seed % 5, seed / 5 % 2 == 0 ? GameDifficulty.Medium : GameDifficulty.Hard, seed / 10 % 2 == 0 ? 1 : 5);
        using var session = new Session(seed, Past.Beginner, () => new Player());
        session.Until(() => Outing.CanBegin);
        new Outing(dungeon, difficulty, Hero: 1 + seed % 3, room).Begin();
        session.Until(() => MapEventsModule.IsRoomPrepared);
        var (health, end) = (Session.Get<AttributesModule>(DIConstants.Player).Hits, Clock.Time + Long);
        Dictionary<EnemyCharacter, List<(string Why, float Seconds)>> standing = [];
        List<(float Seconds, string Text)> told = [];
        var seconds = 0f;
        session.Until(() =>
        {
            health.Value = health.MaxValue;
            foreach (var one in World.All<EnemyCharacter>())
            {
                var why = Reason(one, World.First<PlayerCharacter>()!);
                seconds += why is null ? 0 : Clock.Delta;
                if (why is { Length: > 0 })
                {
                    var stand = standing.TryGetValue(one, out var begun) ? begun : standing[one] = [];
                    if (stand.Count > 0 && stand[^1].Why == why)
                        stand[^1] = (why, stand[^1].Seconds + Clock.Delta);
                    else
                        stand.Add((why, Clock.Delta));
                }
                else if (standing.Remove(one, out var over) && over.Sum(static part => part.Seconds) is > Noticed and var stood)
                {
                    told.Add((stood, $"{one.Quality} {one.ID}: {string.Join(", ", over.Select(static part => $"{part.Seconds:0.0} {part.Why}"))}"));
                }
            }

            return Clock.Time > end;
        });
        return $"dungeon {dungeon} {difficulty}, room {room}: {told.Sum(static one => one.Seconds):0} of {seconds:0} s" + string.Concat(
            told.OrderByDescending(static one => one.Seconds).Take(Shown).Select(static one => $"\n      {one.Seconds:0.0} s, {one.Text}"));
    }

    /// <summary>Null for those who are no part of the fight now, and empty for those who do something.</summary>
    private static string? Reason(EnemyCharacter one, PlayerCharacter hero)
    {
        var body = one.Controller;
        if (!one.IsAlive || one.IsTreasureGoblin || Vector3.Distance(one.Object.Position, hero.Object.Position) > Near
            || body.GetModule<RestModule>() is { IsResting: true } || body.GetModule<DazeModule>() is { IsDazed: true })
            return null;
        var (feet, eyes, abilities) = (body.GetModule<MovementModule>()!, body.GetModule<BaseEnemyModule>()!, body.GetModule<CreatureAbilitiesModule>()!);
        var weapons = body.Modules.OfType<WeaponCombatModule>().ToList();
        if (feet.Velocity.Length() > Slow || abilities.IsCasting || weapons.Exists(static weapon => weapon.IsAttacking))
            return "";
        var tree = body.GetModule<EnemyBehaviourTreeModule>()!;
        var main = tree.Current is null ? null : weapons.Find(static weapon => weapon is RangedWeaponCombatModule { CanCreateProjectile: true })
            ?? weapons.Find(static weapon => weapon is MeleeWeaponCombatModule);
        var agent = one.Object.Get<GroundAgent>();
        var reason = tree.Current is not { Enabled: true } ? "has not begun"
            : eyes.Enemy is null ? "sees nobody"
            : !feet.CanMove() ? "is held"
            : body.GetModule<PatrolModule>() is { IsPatrolling: true } ? "has strolled off"
            : main?.IsInAttackRange(hero.HitableTransform.Position) == true ? main.IsDue ? "waits for its turn" : "rests after a blow"
            : agent is { IsStopped: true } ? main?.IsDue == true ? "keeps off" : "keeps off after a blow"
            : agent is { HasPath: false } ? "finds no way"
            : "is held up";
        return reason;
    }
}
