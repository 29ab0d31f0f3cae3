/*
 * Answers each enemy's death with a delayed area effect at the place where it died. The curse
 * makes itself the hitter of that effect and so supplies, through IRangeHitter, the targets, the
 * damage and the delivery of the hit.
 */
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>Dead creatures burst, and hurt the hero if he stands too close.</summary>
internal sealed class ExplodedCorpseCurse : BaseCurse, IRangeHitter
{
    private readonly Layers _areaTargetsMask = Layers.Of(GameLayers.Player);
    private readonly List<Collider> _found = [];

    [Inject(DIConstants.Player)] internal AttributesModule? _attributes;
    [Inject] internal AOEFactory? _aoeFactory;

    public int AOEEffectID { get; set; }

    /// <summary>Seconds between the death and the explosion.</summary>
    public float ChannellingTime { get; set; }

    public float Range { get; set; }

    /// <summary>A share of the hero's full health.</summary>
    public float Injury { get; set; }

    public DamageType DamageType => DamageType.Physical;

    public override void Activate() => Character.OnCharacterDeath += HandleDeath;

    public override void Deactivate() => Character.OnCharacterDeath -= HandleDeath;

    public bool CanHit(IHitable? hitable) => true;

    /// <summary>
    /// Damage depends on the hero's full health, not on the source or type: 80 full health and an
    /// Injury of 0.25 give 20, never critical.
    /// </summary>
    public void ComputeDamage(IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false) =>
        (damage, isCritical) = ((_attributes?.Hits.MaxValue ?? 0) * Injury, false);

    public void HandleHit(IHitable target, Hit hit) => target.GetHit(hit, out _);

    public List<IHitable> GetAreaTargets(Vector3 center, Vector3 forward, float range, float angle)
    {
        // The mask lets only the player's layer through; what is found is then copied into a new
        // list, so _found can be reused.
        Physics.Overlap(center, range, _areaTargetsMask, _found);
        // Distance is left out of the cone check because the overlap has settled it: a collider
        // may reach into the range while its centre lies outside.
        return
        [
            .. _found.Select(collider => collider.Object.Get<IHitable>()).OfType<IHitable>()
                .Where(target => Cone.IsInArea(target.HitableTransform.Position, center, range, angle, forward, checkDistance: false)),
        ];
    }

    private void HandleDeath(Character character)
    {
        if (character is not EnemyCharacter)
            return;
        var burst = new AOEData { EffectID = AOEEffectID, Range = Range, ChannellingTime = ChannellingTime };
        _aoeFactory?.CreateAOEAsync(burst, character.Object.Position, Quaternion.Identity, effect =>
        {
            effect.Hitter = this;
            effect.ApplyAOE(burst);
        });
    }
}
