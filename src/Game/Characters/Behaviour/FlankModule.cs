using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// Creatures do not come at their enemy in one heap: each bears away to a side of him where nobody is. So he sees himself among them, and one shot does not
/// strike them all.
/// </summary>
internal sealed class FlankModule : BaseModule
{
    /// <summary>Seconds from one look at the others to the next.</summary>
    private const float Interval = 0.2f;

    /// <summary>Within so many degrees of another it bears away, the more the nearer, and at most so far at once.</summary>
    private const float Elbow = 60, MostTurn = 50;

    /// <summary>From afar they come on as a loose front: the metres to the others that make it.</summary>
    private const float Front = 5;

    /// <summary>Of two who walk one behind the other, the one behind goes to the other side.</summary>
    private const float InFile = 3;

    /// <summary>The share of its distance that is left when it has borne away, and the distance in metres from which it goes straight at him.</summary>
    private const float Inwards = 0.7f, Close = 1;

    /// <summary>Whoever stood between him and the player's eyes would hide him.</summary>
    private static readonly Vector3 TowardsPlayer = -Vector3.UnitZ;

    /// <summary>A blow means no place that is farther in the future, in seconds.</summary>
    private const float Foresight = 1;

    /// <summary>Whoever cuts off one who walks runs until he is so many metres from him, so much faster than he walks himself.</summary>
    private const float Near = 3, Haste = 0.4f;

    private readonly List<Collider> _near = [];
    private GroundAgent? _feet;
    private HurryModule? _hurry;
    private float _turn, _looksAt;

    /// <summary>It begins so many metres from its enemy. 0 for creatures that come straight on.</summary>
    public float Range { get; set; }

    /// <summary>From farther off it bears away within so many degrees of another, and at most so far.</summary>
    public float Shoulder { get; set; }

    /// <summary>It makes for where its enemy will be, and does not trail behind him. Bold ones all do who come from a side.</summary>
    public bool CutsOff
    {
        get => field || (Range > 0 && BoldnessModule.Reigns);
        set;
    }

    /// <summary>It does not stay where it expects a charged shot.</summary>
    public bool FearsShots { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        _feet = Controller.Object.Get<GroundAgent>();
        _hurry = Controller.GetModule<HurryModule>();
    }

    /// <summary>The place to walk to for now.</summary>
    public Vector3 WayTo(Character enemy)
    {
        var goal = CutsOff && StrideModule.IsWalking(enemy) ? PlaceAhead(enemy) : enemy.Object.Position;
        var way = (Controller.Object.Position - goal) with { Y = 0 };
        var distance = way.Length();
        if (Range == 0 || distance < Close)
            return goal;
        if (Clock.Time >= _looksAt)
        {
            _looksAt = Clock.Time + Interval;
            _turn = distance > Range ? ChooseLine(goal, way) : ChooseTurn(goal, way);
            if (_turn != 0 && _feet?.CanRunTo(Aside(), near: 0) != true)
                _turn = 0;
        }

        return _turn == 0 ? goal : Aside();

        Vector3 Aside() => goal + Vector3.Transform(way, Turn.ByYaw(_turn)) * Inwards;
    }

    /// <summary>Where its enemy is, or will be by then if it is one of those who cut him off.</summary>
    public Vector3 Foresee(Character enemy, float seconds) =>
        CutsOff ? StrideModule.Foresee(enemy, Math.Min(seconds, Foresight)) : enemy.Object.Position;

    /// <summary>Where both come at the same time. It runs there, or it would only ever follow him.</summary>
    private Vector3 PlaceAhead(Character enemy)
    {
        const int guesses = 3;
        var place = enemy.Object.Position;
        if (_hurry is { IsHurrying: false } && Vector3.Distance(Controller.Object.Position, place) > Near)
            _hurry.Begin(Haste, near: Near);
        for (var i = 0; i < guesses; i++)
            place = StrideModule.Foresee(enemy, Vector3.Distance(Controller.Object.Position, place) / Math.Max(_feet?.Speed ?? 0, 1));
        return place;
    }

    /// <summary>Its own line to him, if nothing is in between.</summary>
    private float ChooseLine(Vector3 goal, Vector3 way)
    {
        if (_feet?.CanRunTo(goal, near: Range) != true)
            return 0;
        Physics.Overlap(Controller.Object.Position, Front, Layers.Of(GameLayers.Creature), _near);
        return Math.Clamp(AwayFromOthers(goal, way, Shoulder), -Shoulder, Shoulder);
    }

    private float ChooseTurn(Vector3 goal, Vector3 way)
    {
        Physics.Overlap(goal, Math.Min(way.Length() + 1, Range), Layers.Of(GameLayers.Creature), _near);
        return Math.Clamp(AwayFrom(TowardsPlayer, way, Elbow) / 2 + AwayFromOthers(goal, way, Elbow), -MostTurn, MostTurn);
    }

    private float AwayFromOthers(Vector3 goal, Vector3 way, float elbow)
    {
        var turn = 0f;
        foreach (var one in _near)
            if (one.Object != Controller.Object)
                turn += AwayFrom((one.Object.Position - goal) with { Y = 0 }, way, elbow);
        return turn;
    }

    private static float AwayFrom(Vector3 other, Vector3 way, float elbow)
    {
        var between = Turn.Angle(way, other);
        var isToTheRight = between < InFile ? way.LengthSquared() > other.LengthSquared() : way.X * other.Z > way.Z * other.X;
        return between >= elbow ? 0 : isToTheRight ? elbow - between : between - elbow;
    }
}
