using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>The floor burns where it has walked: nobody follows it, and it must not walk round anybody.</summary>
internal sealed class BurningSteps : EliteDeed
{
    private const int Embers = 11;

    /// <summary>Metres from one flame to the next.</summary>
    private const float Stride = 1.15f;

    private readonly AOEData _flame = new()
    {
        EffectID = Embers,
        Range = 0.6f,
        ChannellingTime = 0.5f,
        GetDamageCoeff = () => 0.3f,
        GetDamageType = () => DamageType.Fire,
    };

    [Inject] internal AOEFactory? _areas;

    private Vector3 _last;

    public override void Initialize()
    {
        base.Initialize();
        _last = Body.Position;
    }

    protected override void EachFrame()
    {
        if (Life is not { IsAlive: true } || Vector3.DistanceSquared(_last, Body.Position) < Stride * Stride)
            return;
        _areas?.CreateAOEAsync(_flame, _last with { Y = 0 }, Quaternion.Identity, Kindle);
        _last = Body.Position;
    }

    private void Kindle(BaseAOE flame)
    {
        (flame.Hitter, flame.Owner) = (Weapon, Weapon?.Owner);
        flame.ApplyAOE(_flame);
    }
}
