using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>No single blow takes more than a share of an elite, however hard it is.</summary>
internal sealed class CrownModule : BaseModule, IHitableModuleAddon
{
    /// <summary>The share of the full health that one blow takes at most.</summary>
    internal float _mostAtOnce = 1;

    /// <summary>Blows of one moment count as one: its elements strike one by one.</summary>
    private readonly DamageLimit _limit = new(0.1f);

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
        hit.damage = _limit.Take(hit.damage, MostAtOnce);
    }
}
