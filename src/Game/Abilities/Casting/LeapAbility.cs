using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>Strikes a circle that everybody sees first: the one around the caster, or one that he leaps into. Some do not outlive it.</summary>
internal sealed class LeapAbility : StrikingAbility
{
    private const float Height = 2.2f;

    /// <summary>He comes down this far before his enemy, and at most this far from where he meant to.</summary>
    private const float Before = 0.8f, Tolerance = 1.5f;

    /// <summary>Seconds that the blow itself takes: the dead do not strike.</summary>
    private const float Blow = 0.05f;

    [Inject] internal AOEFactory? _areas;

    private BaseAOE? _announced;
    private bool _isInAir;

    /// <summary>What is seen and heard of the blow.</summary>
    public int AreaEffectID { get; set; }

    /// <summary>The radius of the circle.</summary>
    public float Range { get; set; }

    /// <summary>The longest leap; 0 for whoever stays where he is.</summary>
    public float Distance { get; set; }

    /// <summary>Seconds in the air.</summary>
    public float Duration { get; set; }

    /// <summary>Seconds for which the circle is shown before that.</summary>
    public float TargetDuration { get; set; }

    /// <summary>Seconds in which he does nothing afterwards.</summary>
    public float RestDuration { get; set; }

    /// <summary>Whether the blow is the caster's end.</summary>
    public bool Bursts { get; set; }

    public override bool CanCast() => _enemyModule?.Enemy is { } enemy && CanHit(enemy) && InCastDistance(enemy.Object.Position);

    /// <summary>Whoever dies before the blow does not strike any more.</summary>
    public override void StopCasting()
    {
        base.StopCasting();
        _announced?.ReturnToPoolAction?.Invoke();
        _announced = null;
        if (_isInAir)
            Land(Caster.Object.Position);
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        var from = Caster.Object.Position;
        var to = ChooseLanding(from);
        _movementModule?.Stay();
        _movementModule?.LookDirection(Turn.Unit(to - from));
        _animator?.SetCasting(true);
        Announce(to);
        yield return IE_Announce(TargetDuration, FollowCaster);
        if (Duration > 0)
            yield return IE_Fly(from, to);
        _announced = null;
        _animator?.SetCasting(false);
        yield return After.Seconds(Blow);
        if (Bursts && Caster.Controller.GetModule<AttributesModule>() is { } life)
            life.Injure(life.Hits.Value);
        yield return After.Seconds(RestDuration);
        Finish(callback);
    }

    private IEnumerator IE_Fly(Vector3 from, Vector3 to)
    {
        var (start, share) = (Clock.Time, 0f);
        _isInAir = true;
        Caster.Object.Get<GroundAgent>()?.Enabled = false;
        while (share < 1)
        {
            Caster.Object.Position = Vector3.Lerp(from, to, share) + Vector3.UnitY * (Height * MathF.Sin(MathF.PI * share));
            yield return null;
            share = (Clock.Time - start) / Duration;
        }

        Land(to);
    }

    private Vector3 ChooseLanding(Vector3 from)
    {
        if (Distance <= 0 || _enemyModule?.Enemy is not { } enemy)
            return from;
        var way = (enemy.HitableTransform.Position - from) with { Y = 0 };
        var goal = from + Turn.Unit(way) * Math.Clamp(way.Length() - Before, 0, Distance);
        return Ground.Nearest(goal, Tolerance, out var ground) ? ground : from;
    }

    private void Announce(Vector3 place)
    {
        var blow = new AOEData
        {
            EffectID = AreaEffectID,
            Range = Range,
            ChannellingTime = TargetDuration + Duration,
            GetDamageCoeff = () => DamageMultiplier,
        };
        _areas?.CreateAOEAsync(blow, place, Quaternion.Identity, area =>
        {
            (_announced, area.Hitter, area.Owner) = (area, this, Caster);
            area.ApplyAOE(blow);
        });
    }

    /// <summary>Whoever leaps knows where he comes down.</summary>
    private void FollowCaster()
    {
        if (Distance <= 0)
            _announced?.Object.Position = Caster.Object.Position;
    }

    private void Land(Vector3 place)
    {
        _isInAir = false;
        Caster.Object.Position = Ground.Nearest(place with { Y = 0 }, Tolerance, out var ground) ? ground : place with { Y = 0 };
        Caster.Object.Get<GroundAgent>()?.Enabled = true;
    }
}
