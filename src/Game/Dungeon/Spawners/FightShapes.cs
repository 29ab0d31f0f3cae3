using Quendal.Characters;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Lets the creatures of a room's waves come in another shape. They are the same ones, so the room is about as dangerous.</summary>
internal static class FightShapes
{
    /// <summary>So many of a host stand together from the beginning. The others follow in waves of so many at most.</summary>
    private const int MostInCamp = 3, MostAfterCamps = 7;

    /// <summary>Metres from which a camp hears the hero, who shoots from farther away, and from where he comes in to the nearest of them.</summary>
    private const float Hearing = 4, FromEntrance = 6.5f;

    /// <summary>Metres round its middle in which a camp lies together, even if its sleepers have less room there.</summary>
    private const float Fireside = 3.5f;

    /// <summary>Where nobody has a place near the door, the distance from there counts from so many metres behind it.</summary>
    private const float Threshold = 3.2f;

    /// <summary>Metres from the nearest place to the farthest one that is in the picture, with all of its sleeper, as the hero comes in.</summary>
    private const float Seen = 6.6f;

    /// <summary>So many metres below a hero who comes in from a side the picture ends.</summary>
    private const float Below = 3.2f;

    /// <summary>
    /// Whoever stands so far from the middle and so far behind the nearest place is beneath what the upper corners of the picture show of the hero and his run.
    /// </summary>
    private const float Aside = 5, Above = 3;

    /// <summary>So many metres of that room a sign over somebody's head takes.</summary>
    private const float SignHeight = 1.6f;

    /// <summary>Seconds in which the player may choose where to begin, and those that hosts who keep a watch leave him. Then the first camp comes.</summary>
    private const float Choice = 7, ShortChoice = 4.5f;

    /// <summary>Seconds for which a camp of a host that keeps a watch lets its neighbours fight alone, and for which others do.</summary>
    private const float Alone = 3, LongAlone = 5;

    /// <summary>
    /// Hurt by so much, a captain wakes the first of his camps, and by as much again the next. The last one sleeps for longer than those of a host, but not
    /// once he has only that share left: as long as it does, half of his health is out of reach.
    /// </summary>
    private const float Call = 0.2f, LastSleep = 12, LastCall = 0.52f;

    /// <summary>
    /// How many wait with their captain, and how many come to his help at a time. Seconds until the first of them come, and from pack to pack.
    /// </summary>
    private const int Guards = 3, Help = 3;
    private const float FirstHelp = 5, NextHelp = 12;

    /// <summary>Seconds for which a captain whose guard has fallen is alone with the hero.</summary>
    private const float Open = 14;

    /// <summary>Seconds from one wave of a storm to the next.</summary>
    private const float UntilNextGust = 7;

    /// <summary>
    /// How many of each party of a feud are there from the beginning, the metres between them, and the seconds until they notice the hero by themselves: nobody
    /// is to stand among them in peace.
    /// </summary>
    private const int MostInParty = 4;
    private const float BetweenParties = 4, Quarrel = 6;

    /// <summary>From Hard on nobody watches that in peace: the parties are smaller, and so many who belong to neither come for the hero at once.</summary>
    private const int MostInPartyOnHard = 3, Hunters = 2;

    private static readonly Vector3[] Sides = [-Vector3.UnitX, Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitZ];

    /// <param name="warning">Seconds for which those are announced who do not stand there from the beginning.</param>
    /// <param name="keepsWatch">They have heard of the hero, and whoever sleeps does so lightly.</param>
    public static List<Wave> Arrange(FightShape shape, List<Wave> waves, float warning, bool keepsWatch)
    {
        waves.ForEach(static wave => wave.Mingle());
        if (shape is FightShape.Rising or FightShape.Steps || waves.Count < 2 || (shape == FightShape.Storm && waves.Exists(IsAmbush)))
            return waves;
        var arranged = shape switch
        {
            FightShape.Storm => Storm(waves),
            FightShape.Host => Host(waves, keepsWatch),
            FightShape.Feud => Feud(waves),
            FightShape.Muster => Muster(waves, keepsWatch),
            _ => Captain(waves, isGuarded: shape == FightShape.Captain),
        };
        foreach (var (i, wave) in arranged.Index())
            wave.PreparedSpawns.ForEach(spawn => spawn.SpawnWarningTime = i > 0 ? warning : 0);
        return arranged;
    }

    /// <summary>Each wave keeps its own company: one that only brought more of the same would be the last one again. A guard stands at his post.</summary>
    private static List<Wave> Storm(List<Wave> waves)
    {
        var (all, first) = (PlacesOf(waves), Dice.Rules.Int(0, Sides.Length));
        return waves.ConvertAll(wave =>
        {
            var (gust, side) = (wave.PreparedSpawns, Sides[first++ % Sides.Length]);
            var places = all.OrderByDescending(place => Vector3.Dot(place.Object.Position, side)).ToList();
            var free = new SpawnPlaces(places[..Math.Max(places.Count / 3, Math.Min(places.Count, gust.Count))]);
            foreach (var spawn in gust)
                if (!spawn.Spawner.StayOnPosition && free.Next(spawn.CreatureData) is { } place)
                    spawn.Spawner = place;
            return new Wave(gust) { Spawners = all, Duration = UntilNextGust };
        });
    }

    /// <summary>
    /// In the first half of a run its camps wait for longer, and leave each other alone. Those who live farther in have heard of the hero.
    /// </summary>
    private static List<Wave> Host(List<Wave> waves, bool keepsWatch)
    {
        var (there, others) = Camps(waves, keepsWatch);
        there.ForEach(static spawn => spawn.Camp!.HearsFall = spawn.Difficulty >= GameDifficulty.Medium);
        return
        [
            new Wave(there) { Spawners = PlacesOf(waves), Together = there.Count, Duration = waves[0].Duration },
            .. Deal(others, (others.Count + MostAfterCamps - 1) / MostAfterCamps).Select(pack =>
                new Wave(pack) { Spawners = PlacesOf(waves), Together = pack.Count, Duration = waves[0].Duration }),
        ];
    }

    /// <summary>Whoever finds no place there follows with the others.</summary>
    private static (List<PreparedSpawn> There, List<PreparedSpawn> Others) Camps(List<Wave> waves, bool keepsWatch)
    {
        var camps = waves.ConvertAll(CampOf);

        // far from each other, and from where the hero comes in
        var (places, entrance) = InPicture(waves, camps.Sum(static camp => camp.Count));
        List<Vector3> taken = [entrance];
        List<Camp> fires = [];
        foreach (var camp in camps.TakeWhile(_ => places.Count > 0))
        {
            var middle = places.MaxBy(place => taken.Min(other => Vector3.Distance(place.Object.Position, other)))!.Object.Position;
            taken.Add(middle);
            fires.Add(Settle(camp, middle, places));
        }

        if (fires.Count > 0)
            (fires[0].Patience, fires[0].IsExplained) = (keepsWatch ? ShortChoice : Choice, true);
        foreach (var (i, fire) in fires.Index())
            (fire.Neighbour, fire.Alone) = (fires[(i + 1) % fires.Count], keepsWatch ? Alone : LongAlone);
        var there = camps.SelectMany(static camp => camp).Where(static spawn => spawn.Camp is not null).ToList();
        return (there, [.. AllOf(waves).Except(there)]);
    }

    /// <summary>A guard keeps to his post. If that would leave somebody to sleep alone, others of the wave come in place of the guards.</summary>
    private static List<PreparedSpawn> CampOf(Wave wave)
    {
        var first = wave.PreparedSpawns.Take(MostInCamp).ToList();
        return first.Count(static one => !one.Spawner.StayOnPosition) > 1
            ? first : [.. wave.PreparedSpawns.OrderBy(static one => one.Spawner.StayOnPosition).Take(MostInCamp)];
    }

    /// <summary>
    /// Those of the first two waves, each kind on one side, fight each other before the eyes of whoever comes in. The last wave finds whoever is left of both.
    /// </summary>
    private static List<Wave> Feud(List<Wave> waves)
    {
        var all = AllOf(waves[..^1]);
        List<PreparedSpawn>[] parties = [[], []];
        foreach (var kind in all.Where(static one => !one.Spawner.StayOnPosition).GroupBy(static one => one.CreatureData)
            .OrderByDescending(static kind => kind.Count()))
            parties.MinBy(static party => party.Count)!.AddRange(kind);
        if (Array.Exists(parties, static party => party.Count == 0))
            return waves;

        var (most, hunters) = all[0].Difficulty >= GameDifficulty.Hard ? (MostInPartyOnHard, Hunters) : (MostInParty, 0);
        var (places, entrance) = InPicture(waves, 2 * most);
        var near = places.OrderBy(place => Vector3.Distance(place.Object.Position, entrance)).Take(2 * most).ToList();
        var middle = near.Aggregate(Vector3.Zero, static (sum, place) => sum + place.Object.Position) / Math.Max(1, near.Count);
        var camps = parties.Select((party, i) =>
            Settle([.. party.Take(most)], middle + (i - 0.5f) * BetweenParties * Vector3.UnitX, places)).ToList();
        foreach (var (camp, other) in camps.Zip(Enumerable.Reverse(camps)))
            (camp.Rivals, camp.Neighbour, camp.Alone, camp.Patience) = (other, other, LongAlone, Quarrel);
        camps[0].IsExplained = true;
        var (there, others) = (all.FindAll(static spawn => spawn.Camp is not null), all.FindAll(static spawn => spawn.Camp is null));
        return
        [
            new Wave([.. there, .. others]) { Spawners = PlacesOf(waves), Together = there.Count + hunters, Duration = waves[0].Duration },
            waves[^1],
        ];
    }

    /// <param name="isGuarded">His company keeps blows from him. So it is of those whom one blow fells for good.</param>
    private static List<Wave> Captain(List<Wave> waves, bool isGuarded)
    {
        var places = PlacesOf(waves);
        var last = waves[^1].PreparedSpawns;
        var captain = last.Find(IsElite);
        List<PreparedSpawn> guard =
        [
            .. isGuarded ? Enumerable.Reverse(waves).SelectMany(static wave => wave.PreparedSpawns).Where(CanGuard).Take(Guards)
                : last.Where(spawn => spawn != captain).Take(Guards),
        ];
        guard.ForEach(one => one.IsGuard = isGuarded);
        if (captain is not null)
            guard.Insert(0, captain);

        // whoever comes in sees him at once
        var nearest = places.Min(static place => place.Object.Position.Z);
        var stage = places.Where(place => place.Object.Position.Z < nearest + Seen - SignHeight)
            .MaxBy(place => place.Object.Position.Z - Math.Abs(place.Object.Position.X) - (IsInCorner(place.Object.Position, nearest) ? Seen : 0)
                - ArrivalPlaces.Cramped(place.Object.Position))!;
        Settle(guard, stage.Object.Position, places).Patience = 0;
        List<PreparedSpawn> others = [.. AllOf(waves[..^1]).Except(guard)];
        return
        [
            new Wave(guard) { Spawners = PlacesOf(waves) },
            .. Deal(others, (others.Count + Help - 1) / Help).Select((pack, i) =>
                new Wave(pack) { Spawners = PlacesOf(waves), Delay = i > 0 ? NextHelp : isGuarded ? Open : FirstHelp, KeepDelay = true }),
        ];
    }

    /// <summary>The captain comes for the hero at once. The camps of all but the last wave wake by themselves after a while, one after the other.</summary>
    private static List<Wave> Muster(List<Wave> waves, bool keepsWatch)
    {
        var (there, follow) = Camps(waves[..^1], keepsWatch);
        var (captain, others) = (waves[^1].PreparedSpawns.FindAll(IsElite), waves[^1].PreparedSpawns.FindAll(static spawn => !IsElite(spawn)));
        var fires = there.Select(static spawn => spawn.Camp!).Distinct().ToList();
        foreach (var (i, fire) in fires.Index())
            (fire.HasCaptain, fire.Alone, fire.CalledAt) = (true, LastSleep, i < fires.Count - 1 ? 1 - Call * (i + 1) : LastCall);
        return
        [
            new Wave([.. captain, .. there, .. follow, .. others]) { Spawners = PlacesOf(waves), Together = captain.Count + there.Count },
        ];
    }

    /// <summary>Where the hero comes in, and the places that he sees from there without being near them; if they are too few, also the next ones.</summary>
    private static (List<EnemySpawner> Places, Vector3 Entrance) InPicture(List<Wave> waves, int fewest)
    {
        var places = PlacesOf(waves);
        var nearest = places.Min(static place => place.Object.Position.Z);
        var entrance = new Vector3(0, 0, nearest);
        if (World.ByTag(Tags.Spawnpoint) is { Position: var door })
            (entrance, nearest) = door.X != 0 ? (door, Math.Max(nearest, door.Z - Below))
                : (entrance with { Z = Math.Min(nearest, door.Z + Threshold) }, nearest);
        places.RemoveAll(place => Vector3.Distance(place.Object.Position, entrance) < FromEntrance);
        var seen = places.FindAll(place => place.Object.Position.Z >= nearest && place.Object.Position.Z < nearest + Seen);
        var clear = seen.FindAll(place => !IsInCorner(place.Object.Position, nearest));
        return (HasRoom(clear) ? clear : HasRoom(seen) ? seen : ArrivalPlaces.Apart([.. places.OrderBy(OutOfPicture)], fewest), entrance);

        bool HasRoom(List<EnemySpawner> chosen) => ArrivalPlaces.Apart(chosen, fewest).Count == fewest;

        float OutOfPicture(EnemySpawner place) => MathF.Abs(place.Object.Position.Z - entrance.Z);
    }

    private static bool IsInCorner(Vector3 place, float nearest) => MathF.Abs(place.X) > Aside && place.Z > nearest + Above;

    /// <summary>They stand together around that place, and nobody else gets one beside them.</summary>
    private static Camp Settle(List<PreparedSpawn> camp, Vector3 middle, List<EnemySpawner> places)
    {
        var all = places.OrderBy(place => Vector3.Distance(place.Object.Position, middle)).ToList();
        var near = ArrivalPlaces.Apart(all.FindAll(place => Vector3.Distance(place.Object.Position, middle) < Fireside), camp.Count);
        if (near.Count < camp.Count)
            near = ArrivalPlaces.Apart(all, camp.Count);
        places.RemoveAll(place => near.Exists(one => Vector3.Distance(one.Object.Position, place.Object.Position) < ArrivalPlaces.Body));
        var rest = new Camp(Hearing)
        {
            Middle = near.Aggregate(Vector3.Zero, static (sum, place) => sum + place.Object.Position) / Math.Max(1, near.Count),
        };
        foreach (var (spawn, place) in camp.Zip(near))
            if (!spawn.Spawner.StayOnPosition) // a guard has a post of his own
                (spawn.Spawner, spawn.Camp) = (place, rest);
        return rest;
    }

    /// <summary>Parts of about the same size. As with cards, each of them gets its share of every kind.</summary>
    private static IEnumerable<List<PreparedSpawn>> Deal(List<PreparedSpawn> all, int parts) =>
        all.GroupBy(static spawn => spawn.CreatureData).SelectMany(static kind => kind).Index()
            .GroupBy(card => card.Index % parts, static card => card.Item).Select(static part => part.ToList());

    private static List<EnemySpawner> PlacesOf(List<Wave> waves) =>
        [.. waves.SelectMany(wave => wave.Spawners).Distinct().Where(static place => place is { StayOnPosition: false, CreatureType: not CreatureType.Boss })];

    private static List<PreparedSpawn> AllOf(List<Wave> waves) => [.. waves.SelectMany(static wave => wave.PreparedSpawns)];

    /// <summary>Those who come in the back of whoever fights the first are a storm by themselves.</summary>
    private static bool IsAmbush(Wave wave) => wave.IsAmbush;

    private static bool CanGuard(PreparedSpawn spawn) =>
        spawn is { CreatureQuality: < CreatureQuality.Elite, Spawner.StayOnPosition: false, CreatureData.FillsAir: false, Parts: 0 };

    private static bool IsElite(PreparedSpawn spawn) => spawn.CreatureQuality == CreatureQuality.Elite;
}
