using System.Collections;
using Quendal.Characters;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Where the creatures of a wave can appear: never beside the hero, nor where he is running to.</summary>
internal sealed class ArrivalPlaces(PlayerCharacter? player)
{
    /// <summary>Nobody appears nearer to the hero, in metres, nor to where he is running, if there is another place.</summary>
    private const float Clear = 4.5f;

    /// <summary>Where he comes nearer than this to somebody who is announced, that one appears elsewhere.</summary>
    private const float Near = 3;

    /// <summary>Metres between two who come or sleep together: each is seen whole, and who of them strikes.</summary>
    private const float Elbowroom = 2.2f;

    /// <summary>Metres between them where there is no room for that, and the least: none hides another.</summary>
    private const float Shoulders = 1.7f;
    public const float Body = 1.3f;

    /// <summary>
    /// Metres from the hero at which an elite appears, if he can: in the middle of the picture. Farther up than this his sign would be cut off.
    /// </summary>
    private const float Stage = 5.5f, Highest = 4;

    /// <summary>So many metres of floor are free all round an elite where he appears, if they can be, and what each that is missing costs him.</summary>
    private const float OpenFloor = 1.25f, Walled = 20;

    /// <summary>Metres from whoever calls for help to those who come, and the degrees from the side that lies away from the hero.</summary>
    private const float AtHisSide = 1.9f;
    private static readonly float[] Sides = [70, -70, 110, -110, 30, -30, 0];

    /// <summary>A metre more to walk is worth so many degrees between two of them.</summary>
    private const float DegreesToMetre = 12;

    /// <summary>To come from a hall that the hero has not been in yet is worth so many metres.</summary>
    private const float FromNextHall = 7;

    /// <summary>To run into a trap on its way is worth so many metres.</summary>
    private const float IntoTrap = 4;

    /// <summary>Between these shares of the picture somebody stands free of the displays at its edges, with what he carries over his head.</summary>
    private const float Left = 0.15f, Right = 0.85f, Foot = 0.2f, Top = 0.75f;

    /// <summary>What chance adds to each place, in metres: else the same ones would always be taken first.</summary>
    private const float Chance = 0.2f;

    /// <summary>Filled anew for whoever comes next: waves come in the midst of a fight.</summary>
    private static readonly List<EnemySpawner> Free = [];
    private static readonly List<EnemyCharacter> Enemies = [];
    private static readonly List<Vector3> Taken = [];

    /// <summary>Nobody stands there, and the hero is far enough from it for somebody to appear.</summary>
    public bool IsClear(EnemySpawner place) => !place.IsTaken && RoomAt(place) > Clear;

    /// <summary>The first of those places that leave each other room, and if they are too few, the first of those that leave a body's width.</summary>
    public static List<EnemySpawner> Apart(List<EnemySpawner> places, int count)
    {
        List<EnemySpawner> apart = [];
        foreach (var room in (ReadOnlySpan<float>)[Elbowroom, Shoulders, Body])
            foreach (var place in places)
                if (apart.Count < count && !apart.Exists(other => Vector3.Distance(other.Object.Position, place.Object.Position) < room))
                    apart.Add(place);
        return apart;
    }

    /// <summary>Those nearest to a boss whose servants come. If the hero leaves too few of them clear they are the farthest from him.</summary>
    public List<EnemySpawner> Around(Vector3 boss, List<EnemySpawner> free, int count)
    {
        var clear = free.FindAll(IsClear);
        return clear.Count >= count
            ? Apart([.. clear.OrderBy(place => Vector3.DistanceSquared(place.Object.Position, boss))], count)
            : [.. free.OrderByDescending(RoomAt).Take(count)];
    }

    /// <summary>On both sides of somebody who calls for help, and not at the hero's feet. Where there is no floor they come out of the next places.</summary>
    public IEnumerable<Vector3> Beside(Vector3 caller, int count)
    {
        var here = player.OrNull()?.Object.Position ?? caller - Vector3.UnitZ;
        var (away, feet) = (Turn.Unit((caller - here) with { Y = 0 }), player.OrNull()?.Object.Get<GroundAgent>());
        if (away == default)
            away = Vector3.UnitZ;
        return Sides.Select(yaw => Off(caller + Vector3.Transform(away, Turn.ByYaw(yaw)) * AtHisSide)).Where(place => feet?.CanRunTo(place, near: 0) != false)
            .Concat(World.All<EnemySpawner>().Where(static place => place is { CreatureType: CreatureType.Melee, StayOnPosition: false, IsTaken: false })
                .Select(static place => place.Object.Position).Where(place => Vector3.Distance(place, here) > Clear)
                .OrderBy(place => Vector3.DistanceSquared(place, caller)))
            .Take(count);

        Vector3 Off(Vector3 place) => Vector3.Distance(place, here) > Near ? place : here + Turn.Unit(place - here) * (Near + Chance);
    }

    /// <summary>
    /// The place that it was given, or the next one where somebody can appear; where a wave spreads, the one that suits it best. If the hero is near all of
    /// them it is the farthest.
    /// </summary>
    public EnemySpawner PlaceFor(PreparedSpawn spawn, Wave wave)
    {
        // a guard's post is for one, and may lie at the edge of the picture, which is no place for whoever has a name
        var (own, hasName) = (spawn.Spawner, spawn is { CreatureQuality: CreatureQuality.Elite, Camp: null });
        if (own.StayOnPosition && !hasName && IsClear(own))
            return own;
        FindFree(own, wave);
        var spreads = wave.Elbow > 0 && spawn.Camp is null;
        if (spreads)
            FindOthers(wave);
        var (best, least) = (default(EnemySpawner), float.PositiveInfinity);
        foreach (var place in Free)
        {
            if (!IsClear(place))
                continue;
            var cost = player.OrNull() is not { } hero ? Vector3.Distance(place.Object.Position, own.Object.Position)
                : hasName ? OffStage(place.Object.Position, hero.Object.Position)
                : spawn.KeepsPost ? OffPost(place.Object.Position, hero.Object.Position)
                : spreads ? Detour(spawn, place.Object.Position, hero, wave.Elbow)
                : Vector3.Distance(place.Object.Position, own.Object.Position);
            if (cost < least)
                (best, least) = (place, cost);
        }

        best ??= Free.MaxBy(RoomAt) ?? own;
        Free.Clear();
        return best;
    }

    /// <summary>What it costs whoever has a name to appear there: between boulders he would be half hidden, and would first have to find his way out.</summary>
    public static float Cramped(Vector3 place) => Walled * Math.Max(0, OpenFloor - Ground.RoomAt(place));

    private static float OffStage(Vector3 place, Vector3 hero) =>
        MathF.Abs(Vector3.Distance(place, hero) - Stage) + Math.Max(0, place.Z - hero.Z - Highest) + Cramped(place);

    /// <summary>Whoever helps all others does so from the far half of the room, where the hero sees him and has to go.</summary>
    private static float OffPost(Vector3 place, Vector3 hero) => Camera.Main?.ToView(place) is { X: > Left and < Right, Y: > Foot and < Top }
        ? -Vector3.Distance(place, hero) : float.PositiveInfinity;

    /// <summary>
    /// How badly a place suits it, in metres: it comes from where nobody else does, and is in the hero's reach at once. Whoever shoots stands at its edge.
    /// </summary>
    private static float Detour(PreparedSpawn spawn, Vector3 place, PlayerCharacter hero, float elbow)
    {
        var here = hero.Object.Position;
        var beyond = Vector3.Distance(place, here) - (hero.Controller.GetModule<BaseEnemyModule>()?.Reach ?? 0);
        return (spawn.CreatureData.CreatureType == CreatureType.Ranged ? MathF.Abs(beyond) : Math.Max(0, beyond))
            + Crowding(place - here, here, elbow) / DegreesToMetre
            + Chance * Vector3.Distance(place, spawn.Spawner.Object.Position)
            - (spawn.SpawnWarningTime > 0 && SecondHall.LeadsOn(here, place) ? FromNextHall : 0)
            - (spawn.CreatureData.CreatureType == CreatureType.Melee && Lure.IsOnWay(place, here) ? IntoTrap : 0);
    }

    /// <summary>By how many degrees all the others come nearer to that way than they should.</summary>
    private static float Crowding(Vector3 way, Vector3 here, float elbow)
    {
        var sum = 0.0;
        foreach (var other in Taken)
            sum += Math.Max(0, elbow - Turn.Angle(way, other - here));
        return (float)sum;
    }

    /// <summary>Where somebody stands or is announced.</summary>
    private static void FindOthers(Wave wave)
    {
        Taken.Clear();
        World.FindAll(Enemies);
        foreach (var one in Enemies)
            if (one.IsAlive)
                Taken.Add(one.Object.Position);
        Enemies.Clear();

        // a place may be there more than once
        for (var i = 0; i < wave.Spawners.Count; i++)
            if (wave.Spawners[i] is { IsAnnounced: true } place && wave.Spawners.IndexOf(place) == i)
                Taken.Add(place.Object.Position);
    }

    /// <summary>
    /// Nobody comes out of the floor beside a hero who has run up to his sign: it moves away, and is seen there for as long. But nobody can chase it for ever,
    /// and a guard keeps his islet.
    /// </summary>
    public IEnumerator GiveWay(EnemySpawner place, Wave wave)
    {
        while (place.IsAnnounced)
        {
            if (player.OrNull() is { } hero && Vector3.Distance(place.Object.Position, hero.Object.Position) < Near
                && (!place.StayOnPosition || hero.Object.Get<GroundAgent>()?.CanRunTo(place.Object.Position, near: 0) == true)
                && Farthest(place, wave) is { } other && IsClear(other))
            {
                place.MoveTo(other);
                yield break;
            }

            yield return null;
        }
    }

    private EnemySpawner? Farthest(EnemySpawner like, Wave wave)
    {
        FindFree(like, wave);
        var farthest = Free.MaxBy(RoomAt);
        Free.Clear();
        return farthest;
    }

    /// <summary>Whoever shoots can also appear where others do.</summary>
    private static void FindFree(EnemySpawner like, Wave wave)
    {
        foreach (var place in wave.Spawners)
            if (place is { StayOnPosition: false, IsTaken: false }
                && (place.CreatureType == like.CreatureType || (place.CreatureType, like.CreatureType) == (CreatureType.Melee, CreatureType.Ranged)))
                Free.Add(place);
    }

    /// <summary>Metres between that place and the hero, now or when somebody who is announced there will appear.</summary>
    private float RoomAt(EnemySpawner place)
    {
        if (player.OrNull() is not { } hero)
            return float.MaxValue;
        var (there, here) = (place.Object.Position, hero.Object.Position);
        var soon = here + (hero.Controller.GetModule<MovementModule>()?.Velocity ?? default) * WaveEnemySpawner.Warning;
        return Math.Min(Vector3.Distance(there, here), Vector3.Distance(there, soon));
    }
}
