using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>Bids the hero to do something, and shows what. Meanwhile nobody else strikes by hand either: he could not answer both.</summary>
internal abstract class BiddingAbility : AskingAbility
{
    [Inject] internal AOEFactory? _areas;

    /// <summary>The one that has to be answered now.</summary>
    public static BiddingAbility? Now => Current as BiddingAbility;

    /// <summary>What is seen and heard of its blow.</summary>
    public int AreaEffectID { get; set; }

    /// <summary>Metres from the caster up to which it looks, or is safe.</summary>
    public float Range { get; set; }

    /// <summary>Where he is to be until it is over, and how much room he has there.</summary>
    public abstract (Vector3 Place, float Radius) Haven { get; }

    protected BiddingLight? Light { get; private set; }

    /// <summary>The key of the short word that tells him what to do.</summary>
    protected abstract string Word { get; }

    /// <summary>The effect that shows it.</summary>
    protected abstract int LightID { get; }

    public override void StopCasting()
    {
        base.StopCasting();
        HideLight();
        End();
    }

    protected void Bid(PlayerCharacter hero, float seconds)
    {
        Begin(seconds);
        RunScreens.Get<CaptionController>()?.KeepQuiet(seconds);
        _vfxFactory?.CreateAsync(LightID, Caster.Object.Position with { Y = 0 }, Caster.Object.Rotation, light =>
        {
            Light = (BiddingLight)light;
            (Light.Range, Light.Share, Light.IsDue, Light.IsWrong, Light.HasSaved, Light.Hero) = (Range, 0, false, false, false, hero);
            Play(Light);
        });
        Remind(hero);
    }

    /// <summary>Whether he has to do it now, and would not come to harm by it.</summary>
    protected virtual bool Asks(PlayerCharacter hero) => Suits(hero);

    /// <summary>He reads the word for as long as that is so.</summary>
    protected void Remind(PlayerCharacter hero)
    {
        if (Asks(hero))
            Tell(hero, Word);
        else
            RunScreens.Get<InjuriesController>()?.EndOrder();
    }

    /// <param name="word">The key of a short word over his head.</param>
    protected static void Tell(PlayerCharacter hero, string word)
    {
        if (hero.Controller.GetModule<InjuryModule>() is { } injuries)
            RunScreens.Get<InjuriesController>()?.ShowWord(injuries.Anchor, word);
    }

    /// <summary>With it goes the word that speaks of it.</summary>
    protected void HideLight()
    {
        if (Light is { HasSaved: false })
            RunScreens.Get<InjuriesController>()?.EndOrder();
        Light?.ReturnToPool?.Invoke();
        Light = null;
    }

    /// <summary>He has not done it, and is told again the next time. Luck spares nobody: he would learn that it does no harm.</summary>
    protected void Strike(PlayerCharacter hero)
    {
        GuaranteedRandom.Unteach(Word);
        Meet(hero);
        if (!CanHit(hero))
            return;
        DamageDirection = Turn.Unit((hero.Object.Position - Caster.Object.Position) with { Y = 0 });
        ComputeDamage(this, out var damage, out var isCritical, DamageType);
        HandleHit(hero, new Hit(this, hero.HitableTransform.Position, -DamageDirection, damage, DamageType, isCritical, canBeDodged: false));
    }

    /// <summary>Only seen and heard: whoever it strikes is struck at once.</summary>
    protected void ShowBlow(Vector3 place, float range) => _areas?.Show(AreaEffectID, range, place);
}
