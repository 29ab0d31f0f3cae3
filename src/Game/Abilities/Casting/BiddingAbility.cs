using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>
/// Bids the hero to do something else than to step aside, and shows what. One creature does so at a time, and at intervals. Meanwhile nobody else begins
/// anything: he could not answer both.
/// </summary>
internal abstract class BiddingAbility : StrikingAbility
{
    /// <summary>Seconds from the end of one to the next, whoever does it.</summary>
    private const float Apart = 6;

    [Inject] internal AOEFactory? _areas;

    private static BiddingAbility? _last;
    private static double _endsAt = double.NegativeInfinity;

    static BiddingAbility() => Statics.OnReset(() => (_last, _endsAt) = (null, double.NegativeInfinity));

    /// <summary>The one that has to be answered now.</summary>
    public static BiddingAbility? Now => Clock.TotalTime < _endsAt ? _last : null;

    /// <summary>What is seen and heard of its blow.</summary>
    public int AreaEffectID { get; set; }

    /// <summary>Metres from the caster up to which it looks, or is safe.</summary>
    public float Range { get; set; }

    /// <summary>Seconds until the blow.</summary>
    public float Remaining => (float)(_endsAt - Clock.TotalTime);

    public override bool HasLapsed => !CanCast();

    public override bool HasToWait => HasLapsed;

    protected BiddingLight? Light { get; private set; }

    /// <summary>The key of the short word that tells him what to do, when he meets it first in a run.</summary>
    protected abstract string Word { get; }

    /// <summary>The effect that shows it.</summary>
    protected abstract int LightID { get; }

    /// <summary>Others of its kind may be about to do the same: then it does something else.</summary>
    public override bool CanCast() => Clock.TotalTime >= _endsAt + Apart && _enemyModule?.Enemy is PlayerCharacter hero
        && CanHit(hero) && InCastDistance(hero.Object.Position) && Suits(hero);

    public override void StopCasting()
    {
        base.StopCasting();
        HideLight();
        if (Now == this)
            _endsAt = Clock.TotalTime;
    }

    /// <summary>Whether he can do now what it will ask for.</summary>
    protected abstract bool Suits(PlayerCharacter hero);

    protected void Bid(PlayerCharacter hero, float seconds)
    {
        _last = this;
        EndIn(seconds);
        _vfxFactory?.CreateAsync(LightID, Caster.Object.Position with { Y = 0 }, Caster.Object.Rotation, light =>
        {
            Light = (BiddingLight)light;
            (Light.Range, Light.Share, Light.IsDue, Light.Hero) = (Range, 0, false, hero);
            Play(Light);
        });
        if (GuaranteedRandom.WasNoted(Word))
            return;
        GuaranteedRandom.Note(Word);
        if (hero.Controller.GetModule<InjuryModule>() is { } injuries)
            RunScreens.Get<InjuriesController>()?.ShowWord(injuries.Anchor, Word);
    }

    protected static void EndIn(float seconds) => _endsAt = Clock.TotalTime + seconds;

    protected void HideLight()
    {
        Light?.ReturnToPool?.Invoke();
        Light = null;
    }

    protected void Strike(PlayerCharacter hero)
    {
        Meet(hero);
        if (!CanHit(hero))
            return;
        DamageDirection = Turn.Unit((hero.Object.Position - Caster.Object.Position) with { Y = 0 });
        ComputeDamage(this, out var damage, out var isCritical, DamageType);
        HandleHit(hero, new Hit(this, hero.HitableTransform.Position, -DamageDirection, damage, DamageType, isCritical));
    }

    /// <summary>Only seen and heard: whoever it strikes is struck at once.</summary>
    protected void ShowBlow(Vector3 place, float range)
    {
        var look = new Data.AOEData { EffectID = AreaEffectID, Range = range };
        _areas?.CreateAOEAsync(look, place, Quaternion.Identity, area =>
        {
            (area.Hitter, area.Owner) = (null, null);
            area.ApplyAOE(look);
        });
    }
}
