using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>
/// What one blow may do to a creature. Whoever has just come out of the floor, or has just woken, does not fall to a single one, and to no charged shot at
/// all: one that is aimed at the signs does not end a wave, and later none fells a whole crowd. Only the one whom the player has saved
/// all his sparks for is not spared. The blade fells the small ones and wounds all others.
/// </summary>
internal sealed class NewcomerModule : BaseModule, IHitableModuleAddon
{
    /// <summary>The share of its full health that one blow takes at most.</summary>
    private const float Most = 0.75f;

    /// <summary>The share that is left to it by all that a charged shot does.</summary>
    private const float Spared = 0.15f;

    /// <summary>Whoever loses less than that share of his full health to a harder blow has warded it off.</summary>
    private const float Slight = 0.25f;

    private AttributesModule? _life;
    private RestModule? _rest;
    private EnemyCharacter? _self;
    private float _left;

    /// <summary>After everything that changes the blow.</summary>
    public int Priority => int.MinValue;

    public override void Initialize()
    {
        base.Initialize();
        (_life, _rest) = (Controller.GetModule<AttributesModule>(), Controller.GetModule<RestModule>());
        _self = Controller.Object.Get<EnemyCharacter>();
    }

    /// <summary>For so many seconds it is new. They begin when the room is seen, and for a sleeper as it wakes.</summary>
    public void Arrive(float seconds) => _left = seconds;

    public bool CanGetHit(Hit hit) => _life is not null;

    public void GetHit(Hit hit, out float injury)
    {
        hit.damage = Math.Min(hit.damage, _life!.Hits.MaxValue); // nobody has more to lose, and no number says so
        (injury, var damage) = (0, hit.damage);
        if (_left > 0 && !hit.IsUnawares)
            Spare(hit);
        if (hit.hitter is PlayerChargeRangedWeaponCombatModule bow && _self is not null)
            hit.damage = bow.Limit(_self, _life.Hits, hit.damage, hit.IsUnawares);
        if (hit is { IsUnawares: false, hitter: PlayerMeleeWeaponCombatModule blade } && _self is { IsSmall: false })
            hit.damage = Math.Min(hit.damage, blade.MostOfStrong * _life.Hits.MaxValue);
        if (hit.damage < Slight * _life.Hits.MaxValue)
            hit.Warded += damage - hit.damage;
    }

    protected override void EachFrame()
    {
        if (!MapEventsModule.IsRoomPrepared || _rest is { IsResting: true })
            return;
        _left = Math.Max(0, _left - Clock.Delta);
    }

    private void Spare(Hit hit)
    {
        if (_self is not null && hit.hitter is PlayerChargeRangedWeaponCombatModule bow && bow.IsSavedFor(_self))
            return;
        hit.damage = Math.Min(hit.damage, Most * _life!.Hits.MaxValue);
        if (hit.hitter is PlayerChargeRangedWeaponCombatModule)
            hit.damage = Math.Clamp(_life.Hits.Value - Spared * _life.Hits.MaxValue, 0, hit.damage);
    }
}
