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

    /// <summary>Metres from the hero at which the leader of the last wave appears, if he can: in the middle of the picture.</summary>
    private const float Stage = 5.5f;

    /// <summary>Nobody stands there, and the hero is far enough from it for somebody to appear.</summary>
    public bool IsClear(EnemySpawner place) => !place.IsTaken && RoomAt(place) > Clear;

    /// <summary>The place that it was given, or the next one where somebody can appear. If the hero is near all of them it is the farthest.</summary>
    public EnemySpawner PlaceFor(PreparedSpawn spawn, Wave wave, bool isLeader)
    {
        var own = spawn.Spawner;
        if (own.StayOnPosition)
            return own;
        var free = FreePlaces(own, wave);
        return free.FindAll(IsClear).MinBy(place => isLeader && player.OrNull() is { } audience
                ? MathF.Abs(Vector3.Distance(place.Object.Position, audience.Object.Position) - Stage)
                : Vector3.Distance(place.Object.Position, own.Object.Position))
            ?? free.MaxBy(RoomAt) ?? own;
    }

    /// <summary>
    /// Nobody comes out of the floor beside a hero who has run up to his sign: it moves away, and is seen there for as long. But nobody can chase it for ever.
    /// </summary>
    public IEnumerator GiveWay(EnemySpawner place, Wave wave)
    {
        while (place.IsAnnounced)
        {
            if (player.OrNull() is { } hero && Vector3.Distance(place.Object.Position, hero.Object.Position) < Near
                && FreePlaces(place, wave).MaxBy(RoomAt) is { } other && IsClear(other))
            {
                place.MoveTo(other);
                yield break;
            }

            yield return null;
        }
    }

    /// <summary>Whoever shoots can also appear where others do.</summary>
    private static List<EnemySpawner> FreePlaces(EnemySpawner like, Wave wave) => wave.Spawners.FindAll(place =>
        place is { StayOnPosition: false, IsTaken: false }
        && (place.CreatureType == like.CreatureType || (place.CreatureType, like.CreatureType) == (CreatureType.Melee, CreatureType.Ranged)));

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
