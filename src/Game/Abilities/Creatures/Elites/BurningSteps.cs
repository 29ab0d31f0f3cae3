using System.Collections;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>
/// The floor burns where it has walked: nobody follows it, and it must not walk round anybody. Behind a guard nothing burns, since nobody is told yet why it
/// would.
/// </summary>
internal sealed class BurningSteps : EliteDeed
{
    private const int Embers = 11;

    /// <summary>Metres from one flame to the next.</summary>
    private const float Stride = 1.15f;

    /// <summary>In earnest the fire also runs away from him in so many rays of so many flames, with so many seconds from one to the next.</summary>
    private const int Rays = 6, Flames = 4;

    private const float Spreading = 0.16f, Again = 2.6f, LongRest = 5;

    private readonly AOEData _flame = new()
    {
        EffectID = Embers,
        Range = 0.6f,
        ChannellingTime = 0.5f,
        GetDamageCoeff = () => 0.3f,
        GetDamageType = () => DamageType.Fire,
    };

    private Vector3 _last;

    public override void Prepare(GameDesignDatabase gdd) => Areas?.Prepare(Embers, Rays * Flames);

    public override void Initialize()
    {
        base.Initialize();
        _last = Body.Position;
    }

    protected override void EachFrame()
    {
        if (Life is not { IsAlive: true } || Vector3.DistanceSquared(_last, Body.Position) < Stride * Stride)
            return;
        if (Crown is not { IsGuarded: true })
        {
            Strike(_flame, _last);
            Times = Math.Max(Times, 1);
        }

        _last = Body.Position;
    }

    /// <summary>Twice, the second time where there was a way out at first; and again after a longer rest, until he falls.</summary>
    protected override IEnumerator DoInEarnest()
    {
        for (var times = 0; ; times++)
        {
            yield return WaitForHero(Flames * Stride);
            Times++;
            var from = Body.Position;
            for (var flame = 1; flame <= Flames; flame++)
            {
                for (var ray = 0; ray < Rays; ray++)
                    if (from + Vector3.Transform(Vector3.UnitZ, Turn.ByYaw((ray + 0.5f * (times % 2)) * 360 / Rays)) * (flame * Stride) is var place
                        && Ground.RoomAt(place) > 0)
                        Strike(_flame, place);
                yield return After.Seconds(Spreading);
            }

            yield return After.Seconds(times % 2 == 0 ? Again : LongRest);
        }
    }
}
