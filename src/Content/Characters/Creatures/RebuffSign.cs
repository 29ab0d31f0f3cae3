using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// Thorns stand out all round whoever would send a tap back, as soon as the hero is near, and are gone as soon as it winds up. They stay clear, whatever else
/// is going to strike him: a tap would be his answer.
/// </summary>
internal sealed class RebuffSign : BaseModule
{
    /// <summary>Of the thorns, and of the creature's outline with them.</summary>
    public static readonly Color Colour = "#c8ff3d";

    /// <summary>How high they stand, as a share of the creature's height, and how fast they come out, a second.</summary>
    private const float Size = 1.35f, Growing = 7;

    private const int Count = 11;

    private static readonly Sprite Thorn = IconPaint.Sprite("Thorn", "#c8ff3d M32 2 L48 62 C38 55 26 55 16 62Z");

    private static readonly Sprite AllRound = Ring();

    private readonly WorldSprite _thorns = new() { Sprite = AllRound, Nearer = 0.5f };
    private RebuffModule? _rebuff;
    private CreaturePaint? _paint;
    private float _out;

    public override void Initialize()
    {
        base.Initialize();
        (_rebuff, _paint, _out) = (Controller.GetModule<RebuffModule>(), Controller.GetModule<CreaturePaint>(), 0);
        Controller.Object.Children.Add(new SceneObject { Name = "Thorn", Active = false, Components = { _thorns } });
    }

    protected override void EachFrame()
    {
        _out = _rebuff is { Warns: true } ? Math.Min(1, _out + Growing * Clock.Delta) : 0;
        _thorns.Object.Active = _out > 0;
        if (_out == 0 || _paint is not { Size: { } body })
            return;
        _thorns.Object.Position = Controller.Object.Position + Vector3.UnitY * _paint.Chest;
        _thorns.Height = Size * Math.Max(body.Height, 2 * body.Reach) * Curve.Back.At(_out);
    }

    private static Sprite Ring()
    {
        const float Middle = 32, Radius = 23, Size = 0.34f;
        return IconPaint.Compose("Thorns all round", [.. Enumerable.Range(0, Count).Select(static i => 360f * i / Count).Select(static turn =>
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
            return new IconPart(Thorn, Middle + Radius * sin, Middle - Radius * cos, Size, turn);
        })]);
    }
}
