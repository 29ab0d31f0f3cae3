/*
 * Lets a character use things, but only between the start and the end of a round. Use passes the
 * call on without checking anything, so the conditions hold only if CanUse was asked first.
 */
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>Uses things in the room: chests, levers, veins.</summary>
internal sealed class UserModule : BaseModule, IUser
{
    internal LineOfSight? _lineOfSight;

    private AttributesModule? _attributesModule;
    private bool _canUse;

    public override void Initialize()
    {
        base.Initialize();
        _attributesModule = Controller.GetModule<AttributesModule>();
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _canUse = true;
    }

    public override void RoundEnded()
    {
        base.RoundEnded();
        _canUse = false;
    }

    /// <summary>
    /// Sight is tested last, so its ray is cast only when all else holds. Without an attributes
    /// module the answer is false.
    /// </summary>
    public bool CanUse(IUsable usable) =>
        _canUse && _attributesModule is { IsAlive: true } && usable.CanBeUsed(this)
        && (_lineOfSight is null || !_lineOfSight.AnyObstacle(usable.UsableTransform.Position));

    public void Use(IUsable usable) => usable.Use(this, Vector3.Zero, Vector3.UnitY);
}
