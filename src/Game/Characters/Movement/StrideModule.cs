using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>
/// How the hero walks. From Medium on some of the attacks on whoever goes straight on mean the place where he will be by then. They are announced as all are:
/// he has to look where he goes, and another way is the answer.
/// </summary>
internal sealed class StrideModule : BaseModule
{
    /// <summary>Over so many seconds it is judged where he is going. A short stop for a shot deceives nobody.</summary>
    private const float Watching = 0.5f;

    /// <summary>He goes straight on if that share of his pace has led him the same way of late.</summary>
    private const float Straight = 0.75f;

    /// <summary>
    /// On Hard a room's first wave learns how he moves, and that of the first room has heard of it. For all others this share will do: neither a zigzag nor a
    /// circle deceives them for long.
    /// </summary>
    private const float Roughly = 0.4f;

    /// <summary>Nobody sees farther into the future, in seconds, nor closer to a wall, in metres.</summary>
    private const float Foresight = 1.8f, Wall = 0.5f;

    /// <summary>Of so many attacks on him one does on Medium, and two from Hard on. Bold creatures strike as on the next difficulty.</summary>
    private const int Turns = 3;

    [Inject] internal MapDataModule? _map;
    [Inject] internal MapEnemiesModule? _room;

    private MovementModule? _feet;
    private int _attacks;

    /// <summary>The metres that he has walked a second of late.</summary>
    public Vector3 Way { get; private set; }

    private bool GoesStraight => _feet is { Velocity: var now } && IsOnHisWay && Vector3.Dot(Way, now with { Y = 0 }) > Straight * now.LengthSquared();

    private bool IsOnHisWay => _feet is { InMovement: true, Velocity: var now } && Way.Length() > Roughly * now.Length();

    private bool IsKnown => _map is { CurrentDifficulty: >= (int)GameDifficulty.Hard } map
        && (map.FightsBefore == 0 || _room?.WaveEnemySpawner is { WavesBegun: > 1 });

    public override void Initialize()
    {
        base.Initialize();
        _feet = Controller.GetModule<MovementModule>();
    }

    /// <summary>Asked once by each attack that could mean such a place. Bosses have patterns of their own.</summary>
    public static bool IsCaughtBy(Actor? attacker, Character? target) =>
        attacker is EnemyCharacter { Boss: false } && target?.Controller.GetModule<StrideModule>() is { } hero && hero.TakeTurn();

    /// <summary>He is on his way somewhere: a step aside is none.</summary>
    public static bool IsWalking(Character target) => target.Controller.GetModule<StrideModule>() is { IsOnHisWay: true };

    /// <summary>The hero walks away from it, and it comes after him: whatever it runs into was his doing.</summary>
    public static bool Leads(EnemyCharacter creature)
    {
        const float away = 0.3f;
        return World.First<PlayerCharacter>() is { } hero && hero.Controller.GetModule<StrideModule>() is { Way: var way }
            && Vector3.Dot(way, Turn.Unit((hero.Object.Position - creature.Object.Position) with { Y = 0 })) > away * hero.Feet?.MovementSpeed;
    }

    /// <summary>Where somebody will be if he goes on as he does: no farther than the floor goes.</summary>
    public static Vector3 Foresee(Character target, float seconds)
    {
        var place = target.Object.Position;
        if (target.Controller.GetModule<StrideModule>() is not { } hero || hero.Way == default)
            return place;
        var way = hero.GoesStraight ? hero._feet!.Velocity with { Y = 0 } : hero.Way;
        var (ahead, far) = (Turn.Unit(way), way.Length() * Math.Min(seconds, Foresight));
        if (Physics.Ray(place + Vector3.UnitY, ahead, far + Wall, GameLayers.Walls, out var wall))
            far = Math.Max(0, wall.Distance - Wall);
        return place + ahead * MetresOfFloor(place, ahead, far);
    }

    /// <summary>How far he gets that way before he stands at the edge of the floor.</summary>
    private static float MetresOfFloor(Vector3 place, Vector3 ahead, float most)
    {
        const float step = 0.25f;
        var far = 0f;
        while (far < most && Ground.RoomAt(place + ahead * Math.Min(far + step, most)) is > 0 and var room)
            far += Math.Max(step, room);
        return Math.Min(far, most);
    }

    /// <summary>Whoever is thrown or pulled somewhere has not walked there.</summary>
    protected override void EachFrame()
    {
        if (_feet is not { Velocity: var now })
            return;
        var walked = Turn.Unit(now with { Y = 0 }) * Math.Min(now.Length(), _feet.MovementSpeed);
        Way = Vector3.Lerp(Way, walked, Math.Min(1, Clock.Delta / Watching));
    }

    private bool TakeTurn()
    {
        var share = Math.Min(_map?.CurrentDifficulty ?? 0, (int)GameDifficulty.Hard);
        return share > (int)GameDifficulty.Easy && (GoesStraight || (IsKnown && IsOnHisWay))
            && ++_attacks % Turns < share + (BoldnessModule.Reigns ? 1 : 0);
    }
}
