using System.Collections;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>It bursts a moment after its death: whoever has felled it with the blade has to step back.</summary>
internal sealed class LastBurst : EliteDeed
{
    private const int CorpseBurst = 4;

    private readonly AOEData _burst = new() { EffectID = CorpseBurst, Range = 2.6f, ChannellingTime = 1.2f, GetDamageCoeff = () => 1.2f };

    public override void Initialize()
    {
        base.Initialize();
        Listen(Life, Burst, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    /// <summary>Whoever leads a room has another deed.</summary>
    protected override IEnumerator DoInEarnest()
    {
        yield break;
    }

    private void Burst() => Strike(_burst, Body.Position);
}
