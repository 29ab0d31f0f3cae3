using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Content;

/// <summary>
/// One thin line on the floor shows where a charged shot will go, up to the last one whom it strikes. It is filled as he charges: once it shines all the way,
/// the shot is ready. It makes way for the marks of creatures: where they lie everywhere, only its faint end is seen. Where he would hurt nobody, it is grey
/// from the first moment, and ends in a bar, with a cross over it if that is something solid, unless it would cover a warning. Where a mirror would send the
/// shot back it is red and bends back to him. Of the two shots that fly aside of a fan only the beginning is hinted at. A circle lies around the one whom the
/// shot is meant for; where it strikes all around its end it is as large as that. Whoever will whirl in place of a shot sees no line, but such a circle around
/// himself.
/// </summary>
internal sealed class ChargeLine : BaseModule
{
    /// <summary>A short press shows nothing.</summary>
    private const float From = 0.1f;

    /// <summary>It begins well beyond the ring around his feet: what he must dodge is seen there.</summary>
    private const float Ring = 1.6f;

    /// <summary>How near to it a mark may lie, from one place to the next where that is asked, and the least that is seen of it, in metres.</summary>
    private const float Beside = 0.2f, Stride = 0.3f, Stub = 0.8f;

    /// <summary>How much is seen of the shots that fly aside, in metres.</summary>
    private const float Hint = 1.2f;

    /// <summary>Also the line to somebody who touches him is seen: it ends behind him, unless it is he who stops it.</summary>
    private const float Shortest = 1;

    /// <summary>How high the cross hangs over the end of the line, in metres: nearer to the hero his life bar would hide it.</summary>
    private const float CrossHeight = 0.7f;

    /// <summary>Metres from the body of the one whom it is meant for to the circle around him.</summary>
    private const float Around = 0.45f;

    /// <summary>In metres. It leaps to the wider one at the moment in which the shot is ready.</summary>
    private const float Narrow = 0.2f, Wide = 0.29f;

    private static readonly Color Free = "#8fe4ff", Stopped = "#b4b8c8", SentBack = "#ff3a2a";

    /// <summary>The pieces of the way back, how far aside it swings, and the length of its arrowhead, in metres.</summary>
    private const int Joints = 12;

    private const float Swing = 1.3f, Head = 0.55f;

    internal required Polyline _line, _filling, _bar, _back, _head;
    internal required List<Polyline> _asides;
    internal required GroundMark _around;
    internal required SceneObject _cross;

    private ChargeAttackModule? _charge;
    private ChargeAimModule? _aim;
    private PlayerChargeRangedWeaponCombatModule? _bow;
    private PlayerMeleeWeaponCombatModule? _blade;

    /// <summary>He charges, and would strike nobody.</summary>
    public bool IsStopped => _bar.On;

    public override void Initialize()
    {
        base.Initialize();
        _charge = Controller.GetModule<ChargeAttackModule>();
        _aim = Controller.GetModule<ChargeAimModule>();
        _bow = Controller.GetModule<PlayerChargeRangedWeaponCombatModule>();
        _blade = Controller.GetModule<PlayerMeleeWeaponCombatModule>();
    }

    /// <summary>Once the hero has turned, or the circle would go round with him.</summary>
    protected override void EachFrameLate()
    {
        var charge = _charge?.Progress.Value ?? 0;
        var whirls = _charge is { Whirls: true };
        var goal = charge > From && _bow is not { Blinded: true } && !whirls ? _aim?.Goal : null;
        _filling.On = _line.On = goal is not null;
        _bar.On = _back.On = _head.On = _cross.Active = _around.Object.Active = false;
        _asides.ForEach(static one => one.On = false);
        var feet = Controller.Object.Position;
        if (whirls && charge > From)
            ShowCircle(feet, _blade?.GetAttackRange ?? 0, charge);
        if (goal is null)
            return;
        var way = (goal.Value - feet) with { Y = 0 };
        var ahead = Turn.Unit(way);
        _bar.On = _aim!.IsStopped(way, out var flight);
        var free = _aim.Flight(ahead, out var comesBack);
        _back.On = _head.On = comesBack && !_bar.On;
        var color = _bar.On ? Stopped : _back.On ? SentBack : Free;
        _filling.Width = charge >= 1 ? Wide : Narrow;
        var far = Math.Max(_bar.On ? Shortest : Ring + Shortest, Math.Min(flight, free));
        var end = feet + ahead * far;
        _cross.Position = end + Vector3.UnitY * CrossHeight;
        _cross.Active = _bar.On && flight < free && !Warnings.LieBehind(end);
        var (from, to) = LongestFree(feet + ahead * Math.Min(Ring, far - Shortest), end);
        var hasRoom = Vector3.Distance(from, to) >= Stub;
        if (!hasRoom)
            (from, to) = (end - ahead * Stub, end);
        var light = hasRoom ? 1 : 0.5f;
        (_line.Color, _filling.Color, _bar.Color) = (color.Fade(0.3f * light), color.Fade(0.65f * light), color.Fade(0.9f));
        _line.Set([from, to]);
        _filling.Set([from, Vector3.Lerp(from, to, charge)]);
        var side = Vector3.Transform(ahead, Turn.ByYaw(90)) * 0.5f;
        _bar.Set([end - side, end + side]);
        if (_back.On)
            ShowWayBack(feet, ahead, end);
        else if (!_bar.On)
            ShowKind(feet, ahead, end, charge);
    }

    /// <summary>It swings aside, or it would lie on the way there.</summary>
    private void ShowWayBack(Vector3 feet, Vector3 ahead, Vector3 end)
    {
        var aside = Vector3.Transform(ahead, Turn.ByYaw(90)) * Swing;
        var goal = feet + Turn.Unit(ahead + aside) * Ring;
        Span<Vector3> way = stackalloc Vector3[Joints + 1];
        for (var i = 0; i <= Joints; i++)
        {
            var share = (float)i / Joints;
            way[i] = Vector3.Lerp(end, goal, share) + aside * MathF.Sin(MathF.PI * share);
        }

        _back.Set(way);
        var (tip, last) = (way[^1], Turn.Unit(way[^1] - way[^3]) * Head);
        _head.Set([tip - Vector3.Transform(last, Turn.ByYaw(35)), tip, tip - Vector3.Transform(last, Turn.ByYaw(-35))]);
    }

    /// <summary>The longest part of that way under which no creature's mark lies.</summary>
    private static (Vector3 From, Vector3 To) LongestFree(Vector3 from, Vector3 to)
    {
        var steps = (int)MathF.Ceiling(Vector3.Distance(from, to) / Stride);
        var (start, best, most) = (0, 0, 0);
        for (var i = 0; i <= steps; i++)
        {
            if (IsMarked(Vector3.Lerp(from, to, (float)i / steps)))
                start = i + 1;
            else if (i - start > most)
                (best, most) = (start, i - start);
        }

        return (Vector3.Lerp(from, to, (float)best / steps), Vector3.Lerp(from, to, (float)(best + most) / steps));
    }

    private static bool IsMarked(Vector3 place) => Warnings.CountAround(place, Beside) > 0;

    private void ShowCircle(Vector3 middle, float radius, float charge)
    {
        (_around.Object.Active, _around.Object.Position, _around.Object.LocalScale) = (true, middle, new(radius));
        _around.Color = Free.Fade(0.25f + 0.4f * charge);
    }

    private void ShowKind(Vector3 feet, Vector3 ahead, Vector3 end, float charge)
    {
        if (_bow is { Kind: ChargedShotKind.Toll })
        {
            if (!IsMarked(end))
                ShowCircle(end, PlayerChargeRangedWeaponCombatModule.TollRange, charge);
            return;
        }

        if (_aim?.Target is { } meant)
            ShowCircle(meant.Object.Position, meant.HitableRadius + Around, charge);
        for (var i = 1; i < _bow?.Ways.Count; i++) // the first is the line itself
        {
            var (aside, way) = (_asides[i - 1], Vector3.Transform(ahead, Turn.ByYaw(_bow.Ways[i])));
            (aside.On, aside.Color) = (!IsMarked(feet + way * (Ring + Hint / 2)), Free.Fade(0.15f + 0.25f * charge));
            aside.Set([feet + way * Ring, feet + way * (Ring + Hint)]);
        }
    }
}
