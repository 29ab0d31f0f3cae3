/*
 * Each hit on the hero overwrites the remembered striker, and each frame the ring follows that
 * creature while he has no hits left and it lives.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>While the hero lies on the floor, a ring around the creature that struck last tells who it was.</summary>
internal sealed class StrikerMark : BaseModule
{
    internal required SceneObject _ring;

    private AttributesModule? _life;
    private EnemyCharacter? _striker;

    public override void Initialize()
    {
        base.Initialize();
        _life = Controller.GetModule<AttributesModule>();
        Listen(Controller.GetModule<HitableModule>(), Remember, (it, h) => it.OnHit += h, (it, h) => it.OnHit -= h);
    }

    protected override void EachFrame()
    {
        _ring.Active = _life is { Hits.Value: <= 0 } && _striker.OrNull() is { IsAlive: true };
        if (!_ring.Active)
            return;
        _ring.Position = _striker!.Object.Position;
        // A creature of the common radius gets scale 1, one twice as wide 2.
        _ring.LocalScale = new Vector3(_striker.HitableRadius / BodySize.Common);
    }

    /// <summary>
    /// A hit without an owner, or from anyone but an enemy, leaves null and so forgets the earlier
    /// striker.
    /// </summary>
    private void Remember(Hit hit) => _striker = (hit.hitter as IOwnable)?.Owner as EnemyCharacter;
}
