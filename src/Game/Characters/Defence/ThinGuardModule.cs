using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>From Medium on a part of each blow passes the hero's armour and holy shield: they soften the first blows of a run, not swallow them.</summary>
internal sealed class ThinGuardModule : BaseModule, IHitableModuleAddon
{
    /// <summary>The part of a blow that passes, by difficulty.</summary>
    internal required float[] _through;

    [Inject] internal AdventureService? _adventureService;

    /// <summary>Before everything that wards a blow off.</summary>
    public int Priority => int.MaxValue;

    public bool CanGetHit(Hit hit) => true;

    public void GetHit(Hit hit, out float injury)
    {
        injury = 0;
        var through = _through.On(_adventureService?.Data?.Difficulty);
        (hit.ArmorIgnore, hit.HolyShieldIgnore) = (Math.Max(hit.ArmorIgnore, through), Math.Max(hit.HolyShieldIgnore, through));
    }
}
