using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>An ability whose blows strike whole circles, which everybody sees first.</summary>
internal abstract class CircleAbility : StrikingAbility
{
    [Inject] internal AOEFactory? _areas;

    /// <summary>Metres from a circle within which somebody has fooled its maker, and not just walked away long before.</summary>
    private const float Narrow = 1.3f;

    /// <summary>Neighbours in a row overlap a little: nobody slips between two of them.</summary>
    protected const float Neighbour = 1.7f;

    private readonly List<(BaseAOE Area, float StrikesAt)> _announced = [];
    private float _sparedUntil;

    /// <summary>What is seen and heard of each blow.</summary>
    public int AreaEffectID { get; set; }

    /// <summary>The radius of a circle.</summary>
    public float Range { get; set; }

    /// <summary>Seconds in which nobody is struck again, in however many circles he stands.</summary>
    protected virtual float Spares => 0.8f;

    public override void HandleHit(IHitable target, Hit hit)
    {
        if (Clock.Time < _sparedUntil)
            return;
        _sparedUntil = Clock.Time + Spares;
        base.HandleHit(target, hit);
    }

    public override bool CanCast() => _enemyModule?.Enemy is { } enemy && Reaches(enemy);

    /// <summary>Whoever dies before a blow does not strike any more.</summary>
    public override void StopCasting()
    {
        base.StopCasting();
        foreach (var (area, strikesAt) in _announced)
            if (Clock.Time < strikesAt)
                area.ReturnToPoolAction?.Invoke();
        _announced.Clear();
    }

    /// <summary>Whether it lies between the middles of that circle and of one that overlaps it and strikes with it: what is seen there is one row.</summary>
    public bool IsOnSeam(Vector3 place, BaseAOE circle)
    {
        var (middle, range) = (circle.Object.Position, circle.Range);
        foreach (var (other, strikesAt) in _announced)
        {
            if (other == circle || MathF.Abs(strikesAt - Clock.Time) >= Blow)
                continue;
            var away = Vector3.Distance(other.Object.Position, middle);
            var toSeam = (away * away + range * range - other.Range * other.Range) / (2 * away);
            if (toSeam > 0 && toSeam < Math.Min(range, away)
                && Rim.DepthIn(place, middle, other.Object.Position, 2 * MathF.Sqrt(range * range - toSeam * toSeam)) >= Rim.Width)
                return true;
        }

        return false;
    }

    protected bool IsNarrowMiss(Vector3 place, float range) =>
        _enemyModule?.Enemy is { } enemy && ((enemy.Object.Position - place) with { Y = 0 }).Length() < range + Narrow;

    protected BaseAOE? Announce(Vector3 place, float range, float seconds) => Announce(AreaEffectID, place, range, seconds, this);

    /// <param name="hitter">Null for what is only seen.</param>
    /// <param name="yaw">Of the middle of a slice of that many degrees.</param>
    protected BaseAOE? Announce(int effectID, Vector3 place, float range, float seconds, IHitter? hitter, float angle = 360, float yaw = 0)
    {
        BaseAOE? announced = null;
        var blow = new AOEData
        {
            EffectID = effectID,
            Range = range,
            Angle = angle,
            ChannellingTime = seconds,
            GetDamageCoeff = () => DamageMultiplier,
        };
        _areas?.CreateAOEAsync(blow, place, Turn.ByYaw(yaw), area =>
        {
            (announced, area.Hitter, area.Owner) = (area, hitter, Caster);
            _announced.Add((area, Clock.Time + seconds));
            area.ApplyAOE(blow);
        });
        return announced;
    }
}
