using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>
/// No single blow takes more than a share of an elite, however hard it is. Traps and its friends hurt it a little; it falls to the hero alone, or by its own
/// hand.
/// </summary>
internal sealed class CrownModule : BaseModule, IHitableModuleAddon
{
    /// <summary>The share of the full health that others leave for the hero.</summary>
    private const float Last = 0.05f;

    /// <summary>The share of the full health that one blow takes at most.</summary>
    internal float _mostAtOnce = 1;

    /// <summary>The share that all blows of others take together.</summary>
    internal float _mostByOthers = 1;

    /// <summary>Blows of one moment count as one: its elements strike one by one.</summary>
    private readonly DamageLimit _limit = new(0.1f);

    private float _takenByOthers;

    /// <summary>The most that one blow takes of its health now; all of it unless it is an elite.</summary>
    public float MostAtOnce => IsElite ? _mostAtOnce * Health : Health;

    /// <summary>After armour and shields: only what they leave counts.</summary>
    public int Priority => int.MinValue;

    private bool IsElite => Controller.GetModule<EliteModule>() is { ApplyBonuses: true };

    private float Health => Controller.GetModule<AttributesModule>()?.Hits.MaxValue ?? 0;

    public bool CanGetHit(Hit hit) => IsElite;

    public void GetHit(Hit hit, out float injury)
    {
        injury = 0;
        if (IsByOthers(hit) && Controller.GetModule<AttributesModule>() is { } life)
        {
            // what burns on would take the rest
            hit.dotCount = 0;
            hit.damage = Math.Clamp(Math.Min(_mostByOthers * Health - _takenByOthers, life.Hits.Value - Last * Health), 0, hit.damage);
            _takenByOthers += hit.damage;
        }

        hit.damage = _limit.Take(hit.damage, MostAtOnce);
    }

    private bool IsByOthers(Hit hit) =>
        hit.hitter is BaseTrapCombatModule || (hit.hitter as IOwnable)?.Owner is { } owner and not PlayerCharacter && owner.Object != Controller.Object;
}
