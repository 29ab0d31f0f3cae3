using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>A cart that stands on its rails. A charged shot sends it off.</summary>
internal sealed class Pushcart : MapObject, IHitable
{
    internal required Action _send;

    public SceneObject HitableTransform => Object;

    public float HitableRadius => 0.8f;

    public bool CanBeHit(IHitter? hitter) => hitter is null or PlayerChargeRangedWeaponCombatModule;

    public bool GetHit(Hit hit, out float injury)
    {
        injury = 0;
        _send();
        return true;
    }

    public void MarkTargeted(IHitter? hitter, bool isTargeted) { }
}
