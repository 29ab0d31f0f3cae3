using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// Whom the hero shoots by himself while several are near. Mostly that is the nearest; but whom the player points at comes first, whoever bears a role
/// and stands where he last led the hero comes before nearer ones. Whoever cannot be hurt now or stands behind a shield comes after them, and last a captain
/// whom his guard covers.
/// </summary>
internal sealed class PreferenceModule : BaseModule
{
    /// <summary>By so much of their distance these seem to be away.</summary>
    private const float Held = 0.05f, Meant = 0.3f, Immune = 100, Guarded = 10000;

    /// <summary>Degrees to either side of his last steps in which somebody is meant by them.</summary>
    private const float Aside = 30;

    /// <summary>Half the width of his shots, in metres.</summary>
    private const float ShotRadius = 0.1f;

    private readonly List<EnemyCharacter> _creatures = [];
    private MovementModule? _movement;
    private PointAndClickMovementModule? _mouse;
    private PointingStickModule? _stick;
    private ChargeAimModule? _aim;
    private Vector3 _way;
    private float _lookedAt;

    public override void Initialize()
    {
        base.Initialize();
        (_movement, _mouse) = (Controller.GetModule<MovementModule>(), Controller.GetModule<PointAndClickMovementModule>());
        (_stick, _aim) = (Controller.GetModule<PointingStickModule>(), Controller.GetModule<ChargeAimModule>());
    }

    /// <summary>How far away somebody seems, as a share of his distance.</summary>
    public float ShareFor(Character one)
    {
        if (IsChosen(one))
            return Held;
        var way = (one.Object.Position - Controller.Object.Position) with { Y = 0 };
        if (Immunity.ToPlainShots(one, way))
            return Immunity.ToAll(one) ? Guarded : Immune;
        if (IsBehindShield(one, way))
            return Immune;
        if (one == _aim?.Pointed)
            return Held;
        return one is EnemyCharacter { Quality: CreatureQuality.Bearer } && _way != default && Turn.Angle(way, _way) < Aside ? Meant : 1;
    }

    /// <summary>The first blow at a sleeper is for the player to choose: nobody is woken because the hero has stopped.</summary>
    public bool LetsSleep(Character one) => !IsChosen(one) && one.Controller.GetModule<RestModule>() is { IsResting: true, IsBusy: false };

    protected override void EachFrame()
    {
        if (_movement is { InMovement: true, Velocity: var velocity } && velocity with { Y = 0 } is var way && way != default)
            _way = way;
    }

    private bool IsChosen(Character one) => one == _mouse?.Prey || one == _stick?.Prey;

    private bool IsBehindShield(Character one, Vector3 way)
    {
        if (_lookedAt != Clock.Time)
            World.FindAll(_creatures);
        (_lookedAt, var ahead) = (Clock.Time, Turn.Unit(way));
        foreach (var other in _creatures)
            if (other != one && other.IsAlive && (other.Object.Position - Controller.Object.Position) with { Y = 0 } is var there
                && there.Length() < way.Length() && ShotForecast.IsOn(other, there, ahead, ShotRadius) && Immunity.StopsPlainShots(other, ahead))
                return true;
        return false;
    }
}
