using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// Whoever would send a tap back levels his thorns at the hero as soon as he is near, wherever he goes, thrusts them at him if he taps all the same, and drops
/// them as soon as he winds up. They are large only on the one whom a tap would strike now: of many in a heap he has to mind one.
/// </summary>
internal sealed class RebuffSign : BaseModule
{
    /// <summary>How large they are, as a share of the creature's height, how fast they come out, a second, and how far they are thrust.</summary>
    private const float Size = 1.6f, Growing = 7, Thrust = 0.5f;

    /// <summary>The share of that size on all whom no tap would strike now.</summary>
    private const float Small = 0.5f;

    /// <summary>How far from its middle they stand, as a share of its reach.</summary>
    private const float Before = 0.6f;

    /// <summary>Seconds for which they are thrust, and for which they fall, and how many metres.</summary>
    private const float ThrustTime = 0.3f, FallTime = 0.3f, Fall = 0.9f;

    /// <summary>The ways in which they can point, and how much of a way to the far wall is seen from above.</summary>
    private const int Ways = 16;
    private const float FromAbove = 0.8f;

    private static readonly Sprite Thorn = IconPaint.Sprite("Thorn", "#c8ff3d M32 2 L42 62 C36 57 28 57 22 62Z");

    private static readonly Sprite[] Levelled = [.. Enumerable.Range(0, Ways).Select(static way => Level(360f * way / Ways))];

    private readonly WorldSprite _thorns = new() { Nearer = 1 };
    private RebuffModule? _rebuff;
    private CreaturePaint? _paint;
    private Vector3 _before;
    private float _out, _share = Small, _thrustUntil;

    public RebuffSign()
    {
        _ = new SceneObject { Name = "Thorn", Active = false, Components = { _thorns } };
        Hear(() => _thrustUntil = Clock.Time + ThrustTime, (RebuffModule it, Action h) => it.OnRebuffed += h, (it, h) => it.OnRebuffed -= h);
    }

    public override void Initialize()
    {
        base.Initialize();
        (_rebuff, _paint, _out) = (Controller.GetModule<RebuffModule>(), Controller.GetModule<CreaturePaint>(), 0);
        Controller.Object.Children.Add(_thorns.Object);
    }

    protected override void EachFrame()
    {
        var stands = _rebuff is { Warns: true };
        _out = stands ? Math.Min(1, Math.Max(_out, 0) + Growing * Clock.Delta) : Math.Max(0, Math.Min(_out, 1) - Clock.Delta / FallTime);
        _thorns.Object.Active = _out > 0;
        if (_out == 0 || _paint is not { Size: { } body })
            return;
        var thrust = Math.Max(0, _thrustUntil - Clock.Time) / ThrustTime;
        if (stands && World.First<PlayerCharacter>() is { } hero)
        {
            var way = hero.Object.Position - Controller.Object.Position;
            _before = Turn.Unit(way with { Y = 0 }) * (Before * body.Reach);
            var turn = MathF.Atan2(way.X, FromAbove * way.Z) / MathF.Tau;
            _thorns.Sprite = Levelled[((int)MathF.Round(turn * Ways) + Ways) % Ways];
            var isMeant = hero.Controller.GetModule<BladeInputModule>()?.Target == Controller.Object.Get<EnemyCharacter>();
            _share = Math.Clamp(isMeant ? 1 : Small, _share - Growing * Clock.Delta, _share + Growing * Clock.Delta);
            _thorns.Height = _share * Size * Math.Max(body.Height, 2 * body.Reach) * Curve.Back.At(_out) * (1 + Thrust * thrust);
        }

        _thorns.Color = stands ? Color.White : Color.White.Fade(_out);
        _thorns.Object.Position = Controller.Object.Position + _before + Vector3.UnitY * (_paint.Chest - (stands ? 0 : Fall * (1 - _out)));
    }

    /// <summary>Three long ones that way, and two short ones beside them.</summary>
    private static Sprite Level(float way)
    {
        const float middle = 32, apart = 24, near = 15, far = 20, small = 0.24f, large = 0.36f;
        return IconPaint.Compose($"Thorns {way}", [.. Enumerable.Range(-2, 5).Select(i =>
        {
            var (turn, isShort) = (way + apart * i, Math.Abs(i) == 2);
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
            var off = isShort ? near : far;
            return new IconPart(Thorn, middle + off * sin, middle - off * cos, isShort ? small : large, turn);
        })]);
    }
}
