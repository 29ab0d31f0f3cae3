using Quendal.Core;

namespace Quendal.Characters;

/// <summary>The pad's right stick points at somebody, as the mouse does: he is shot first, and a charged shot is meant for him.</summary>
internal sealed class PointingStickModule : BaseModule
{
    /// <summary>Degrees to either side of the stick in which somebody is meant, and how many of them a metre of distance weighs.</summary>
    private const float Aside = 40, OfMetre = 2;

    /// <summary>Seconds for which he stays chosen once the stick is let go: the same thumb has buttons to press.</summary>
    private const float Lasts = 3;

    internal required LineOfSight _sight;

    private readonly List<EnemyCharacter> _creatures = [];
    private EnemyCharacter? _chosen;
    private float _until;

    public bool IsHeld { get; private set; }

    /// <summary>Whom he has chosen; null for nobody.</summary>
    public EnemyCharacter? Prey => Clock.Time < _until && _chosen.OrNull() is { IsAlive: true } prey ? prey : null;

    protected override void EachFrame()
    {
        var aim = InputManager.InputActions.Gameplay.Aim;
        IsHeld = aim.IsPressed;
        if (IsHeld && Find(new Vector3(aim.Vector.X, 0, aim.Vector.Y)) is { } meant)
            (_chosen, _until) = (meant, Clock.Time + Lasts);
    }

    private EnemyCharacter? Find(Vector3 side)
    {
        var (found, least) = (default(EnemyCharacter), float.MaxValue);
        World.FindAll(_creatures);
        foreach (var one in _creatures)
            if ((one.Object.Position - Controller.Object.Position) with { Y = 0 } is var way && way.Length() < ChargeAimModule.Farthest
                && one.IsAlive && Turn.Angle(side, way) is var aside && aside < Aside && aside + OfMetre * way.Length() is var rank && rank < least
                && !_sight.StopsShots(one.Object.Position))
                (found, least) = (one, rank);
        return found;
    }
}
