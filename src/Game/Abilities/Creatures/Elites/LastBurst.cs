using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>It bursts a moment after its death: whoever has felled it with the blade has to step back.</summary>
internal sealed class LastBurst : EliteDeed
{
    private const int CorpseBurst = 4;

    private readonly AOEData _burst = new() { EffectID = CorpseBurst, Range = 2.6f, ChannellingTime = 1.2f, GetDamageCoeff = () => 1.2f };

    [Inject] internal AOEFactory? _areas;

    public override void Initialize()
    {
        base.Initialize();
        Listen(Life, Burst, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    private void Burst() => _areas?.CreateAOEAsync(_burst, Body.Position with { Y = 0 }, Quaternion.Identity, area =>
    {
        (area.Hitter, area.Owner) = (Weapon, Weapon?.Owner);
        area.ApplyAOE(_burst);
    });
}
