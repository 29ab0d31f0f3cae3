using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// Whom the hero shoots by himself while several are near. Mostly that is the nearest; but whom the player holds the mouse on comes first, whoever bears a role
/// and stands where he last led the hero comes before nearer ones, and whoever cannot be hurt now comes last.
/// </summary>
internal sealed class PreferenceModule : BaseModule
{
    /// <summary>By so much of their distance these seem to be away.</summary>
    private const float Held = 0.05f, Meant = 0.3f, Immune = 100;

    /// <summary>Degrees to either side of his last steps in which somebody is meant by them.</summary>
    private const float Aside = 30;

    private MovementModule? _movement;
    private PointAndClickMovementModule? _mouse;
    private Vector3 _way;

    public override void Initialize()
    {
        base.Initialize();
        (_movement, _mouse) = (Controller.GetModule<MovementModule>(), Controller.GetModule<PointAndClickMovementModule>());
    }

    /// <summary>How far away somebody seems, as a share of his distance.</summary>
    public float ShareFor(Character one)
    {
        if (one == _mouse?.Prey)
            return Held;
        var way = (one.Object.Position - Controller.Object.Position) with { Y = 0 };
        if (Immunity.ToPlainShots(one, way))
            return Immune;
        return one is EnemyCharacter { Quality: CreatureQuality.Bearer } && _way != default && Turn.Angle(way, _way) < Aside ? Meant : 1;
    }

    /// <summary>The first blow at a sleeper is for the player to choose: nobody is woken because the hero has stopped.</summary>
    public bool LetsSleep(Character one) => one != _mouse?.Prey && one.Controller.GetModule<RestModule>() is { IsResting: true, IsBusy: false };

    protected override void EachFrame()
    {
        if (_movement is { InMovement: true, Velocity: var velocity } && velocity with { Y = 0 } is var way && way != default)
            _way = way;
    }
}
