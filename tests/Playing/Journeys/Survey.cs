using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;

namespace Playing;

/// <summary>
/// Whole runs through all dungeons on all difficulties. In every room the hero must be able to walk to wherever a creature, a chest or a vein may appear.
/// He is healed in every frame and deals three times his damage: this is about getting through, not about winning.
/// </summary>
internal static class Survey
{
    private const int Difficulties = 5;

    private static readonly int[] Dungeons = [1, 2, 3, 4, 5, 6, 1000, 1001, 1002, 1003];

    /// <summary>Any 50 seeds in a row cover each dungeon on each difficulty.</summary>
    public static string Run(int seed)
    {
        var (round, place) = Math.DivRem(seed, Dungeons.Length);
        var outing = new Outing(Dungeons[place], (GameDifficulty)((place + round) % Difficulties), Hero: 1 + round % 3);
        using var session = new Session(seed, Past.Beginner);
        session.Until(() => Outing.CanBegin);
        outing.Begin();
        session.Player.ChoosesDoorsByChance = true;
        session.Until(() => MapEventsModule.IsRoomPrepared);
        Session.Get<BonusesModule>(DIConstants.Player).AddMod(nameof(Survey), BonusType.DamagePercent, 2);

        var (health, start) = (Session.Get<AttributesModule>(DIConstants.Player).Hits, Clock.RealTime);
        List<int> points = [];
        var (isFinished, isNewRoom) = (false, true);
        MapEventsModule.OnRoomPrepared += () => isNewRoom = true;
        MapEventsModule.OnMapFinished += () => isFinished = true;
        MapEventsModule.OnRoomFinished += () => points.AddRange(World.All<MapRoomActivityController>().Select(task => task.IsFailed ? 0 : task.Points.Value));
        session.Until(() =>
        {
            health.Value = health.MaxValue;
            if (isNewRoom)
                CheckPlaces();
            isNewRoom = false;
            return isFinished;
        }, limit: 1800);
        return $"dungeon {outing.Dungeon} {outing.Difficulty} hero {outing.Hero}: {Clock.RealTime - start:N0} s" +
            (points.Count > 0 ? $", activities: {string.Join(' ', points)}" : "");
    }

    /// <summary>A chest or vein that has come stands on its own place, so the floor beside it counts.</summary>
    private static void CheckPlaces()
    {
        var (floor, hero) = (Ground.Grid!, Sight.Flat(World.ByTag(Tags.Spawnpoint)!.Position));
        foreach (var place in World.All<BaseSpawner>().Select(spawner => spawner.Object))
        {
            var isTaken = place.GetBelow<MapObject>().Any();
            if (!Ground.Nearest(place.Position, isTaken ? 1.3f : 0.05f, out var beside) || !Ways.NextCorner(floor, hero, Sight.Flat(beside), out _))
                throw new InvalidOperationException($"{place.Path} at {place.Position:N1} is out of reach");
        }
    }
}
