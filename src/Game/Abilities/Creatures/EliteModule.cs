using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>A crown is worth more than one blow, however hard that is.</summary>
internal sealed class EliteModule : BaseMinionModule, IHitableModuleAddon
{
    /// <summary>Seconds in which blows count as one: its elements strike one by one.</summary>
    private const float Moment = 0.1f;

    /// <summary>The share of the full health that one blow takes at most.</summary>
    internal float _mostAtOnce = 1;

    private float _start = float.NegativeInfinity, _taken;

    /// <summary>After armour and shields: only what they leave counts.</summary>
    public int Priority => int.MinValue;

    public bool CanGetHit(Hit hit) => ApplyBonuses && _mostAtOnce < 1;

    public void GetHit(Hit hit, out float injury)
    {
        injury = 0;
        if (Clock.Time - _start > Moment)
            (_start, _taken) = (Clock.Time, 0);
        var most = (Controller.GetModule<AttributesModule>()?.Hits.MaxValue ?? 0) * _mostAtOnce;
        hit.damage = Math.Min(hit.damage, most - _taken);
        _taken += hit.damage;
    }
}
