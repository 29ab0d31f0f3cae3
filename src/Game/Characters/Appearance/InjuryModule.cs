/*
 * Translates events of a character's combat modules into floating numbers, words and a few
 * captions. The constructor binds handlers by module type, and Initialize adds the corruption
 * trait. Handlers for damage pick a damage type and a set of InjuryType flags and end in Show;
 * heals, words, freezing and corruption go to their own methods of InjuriesController. For a hit,
 * Emphasis and Greatness work out the flags. Nothing is stored between events: anchors, modules
 * and screens are looked up when an event arrives.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>Shows floating numbers when its character is hurt, healed, frozen or corrupted.</summary>
internal sealed class InjuryModule : BaseModule
{
    /// <summary>The share of a creature's health from which on it is told what an ailment takes: below it the sign over its bar says enough.</summary>
    private const float Felt = 0.05f;

    /// <summary>
    /// Both may be null: numbers then start at the character's own object, and corruption falls
    /// back to Anchor.
    /// </summary>
    internal SceneObject? _injuryTransform, _injuryCorruptionTransform;

    /// <summary>
    /// Looked up anew at each use; while there is no such screen it is null, and the callers' ?.
    /// drops the number silently.
    /// </summary>
    private static InjuriesController? InjuriesController => RunScreens.Get<InjuriesController>();

    /// <summary>Where the character's numbers start.</summary>
    public SceneObject Anchor => _injuryTransform ?? Controller.Object;

    /// <summary>
    /// Each pair of lambdas must add to and remove from the same event, or the handler would stay
    /// attached after the module lets go.
    /// </summary>
    public InjuryModule()
    {
        Hear(HandleHit, (HitableModule it, Action<Hit> h) => it.OnHit += h, (it, h) => it.OnHit -= h);
        // The event carries an amount but no type, so the damage type is fixed here for each
        // ailment.
        Hear(value => ShowTick(value, DamageType.Poison), (PoisonDOTModule it, Action<float> h) => it.OnHurted += h, (it, h) => it.OnHurted -= h);
        Hear(value => ShowTick(value, DamageType.Fire), (FireDOTModule it, Action<float> h) => it.OnHurted += h, (it, h) => it.OnHurted -= h);
        Hear(value => ShowTick(value, DamageType.Dark), (DarkDOTModule it, Action<float> h) => it.OnHurted += h, (it, h) => it.OnHurted -= h);
        // Goes straight to Show, so small bites are not held back by the threshold in ShowTick.
        Hear(value => Show(value, DamageType.Physical), (RootsModule it, Action<float> h) => it.OnBitten += h, (it, h) => it.OnBitten -= h);
        Hear(ShowGreatBlow, (BossStarsModule it, Action<float> h) => it.OnBurst += h, (it, h) => it.OnBurst -= h);
        Hear(CallForCharge, (BossStarsModule it, Action h) => it.OnOpened += h, (it, h) => it.OnOpened -= h);
        // There is no amount to tell; the 0 goes along with the Interrupted flag, which carries
        // the message.
        Hear(() => Show(0, DamageType.Physical, InjuryType.Interrupted), (DazeModule it, Action h) => it.OnInterrupted += h, (it, h) => it.OnInterrupted -= h);
        Hear(ShowHeal, (HealModule it, Action<float> h) => it.OnGained += h, (it, h) => it.OnGained -= h);
        Hear(value => Show(value, DamageType.Dark), (DarkGraspModule it, Action<float> h) => it.OnPaid += h, (it, h) => it.OnPaid -= h);
        Hear(ShowHeal, (DarkGraspModule it, Action<float> h) => it.OnRepaid += h, (it, h) => it.OnRepaid -= h);
        Hear(ShowGrasp, (DarkGraspModule it, Action<float> h) => it.OnDrained += h, (it, h) => it.OnDrained -= h);
        Hear(ShowRelease, (DarkGraspModule it, Action<float> h) => it.OnReturned += h, (it, h) => it.OnReturned -= h);
        Hear(() => InjuriesController?.ShowFreeze(Anchor), (FrostBurnModule it, Action h) => it.OnFreezed += h, (it, h) => it.OnFreezed -= h);
        Hear((hit, taken) => ShowLayer(hit, taken, InjuryType.Armor), (ArmorModule it, Action<Hit, float> h) => it.OnHit += h, (it, h) => it.OnHit -= h);
        Hear(
            (hit, taken) => ShowLayer(hit, taken, InjuryType.HolyShield), (HolyShieldModule it, Action<Hit, float> h) => it.OnHit += h,
            (it, h) => it.OnHit -= h);
        Hear((hit, taken) => ShowLayer(hit, taken, InjuryType.Shield), (ShieldModule it, Action<Hit, float> h) => it.OnHit += h, (it, h) => it.OnHit -= h);
        Hear(() => ShowWord(WavesController.Guard), (CrownModule it, Action h) => it.OnCovered += h, (it, h) => it.OnCovered -= h);
        Hear(AskForCharge, (CrownModule it, Action<bool> h) => it.OnAskedForCharge += h, (it, h) => it.OnAskedForCharge -= h);
        Hear(TellBrace, (BraceModule it, Action h) => it.OnStopped += h, (it, h) => it.OnStopped -= h);
        Hear(() => ShowWord("combat/off_guard"), (FinaleModule it, Action h) => it.OnOpened += h, (it, h) => it.OnOpened -= h);
        Hear(ShowWord, (TurningPointModule it, Action<string> h) => it.OnAnswered += h, (it, h) => it.OnAnswered -= h);
        Hear(ShowHeal, (TurningPointModule it, Action<float> h) => it.OnMended += h, (it, h) => it.OnMended -= h);
        Hear(() => ShowWord("combat/unawares"), (RestModule it, Action h) => it.OnSurprised += h, (it, h) => it.OnSurprised -= h);
        Hear(ShowFall, (PlungeModule it, Action<Vector3> h) => it.OnFallen += h, (it, h) => it.OnFallen -= h);
        Hear(() => ShowWord("combat/block"), (RebuffModule it, Action h) => it.OnRebuffed += h, (it, h) => it.OnRebuffed -= h);
        Hear(ShowBlock, (ShieldModule it, Action<IBlockable> h) => it.OnResisted += h, (it, h) => it.OnResisted -= h);
    }

    public override void Initialize()
    {
        base.Initialize();
        // The event sits on a trait inside CurseModule, not on a module, so it is bound here by
        // instance; a character without that module passes null.
        Listen(Controller.GetModule<CurseModule>()?.Corruption, HandleCorruption, (it, h) => it.OnValueChanged += h, (it, h) => it.OnValueChanged -= h);
    }

    /// <summary>A headshot that is critical too counts as a headshot. Of whatever little is left is no great blow any more, and a creature shows why.</summary>
    private void HandleHit(Hit hit)
    {
        if (hit.HasGlancedOff)
            return;
        // InjuryType.Shield serves as the sign of a weakened blow here, and only on an
        // EnemyCharacter; others get a plain number.
        var weakened = Controller.Object.Get<EnemyCharacter>() is null ? InjuryType.None : InjuryType.Shield;
        // The order decides: a headshot wins even if mostly warded. Otherwise, with 70 warded and
        // 30 damage, a critical hit loses its emphasis; with 30 warded and 70 damage it keeps it.
        Show(hit.damage, hit.damageType, hit.isHeadshot ? InjuryType.Headshot : hit.Warded > hit.damage ? weakened : Emphasis(hit));
    }

    private void ShowTick(float value, DamageType ailment)
    {
        // With a maximum of 200 hits, a creature's tick of 12 is shown and one of 8 is not.
        // Without an AttributesModule the comparison with null is false, so a creature's ticks
        // stay hidden; characters that are no EnemyCharacter show them all.
        if (Controller.Object.Get<EnemyCharacter>() is null || value >= Felt * Controller.GetModule<AttributesModule>()?.Hits.MaxValue)
            Show(value, ailment);
    }

    private void ShowFall(Vector3 place)
    {
        // The word appears only for whoever survives the fall; the place is not used, as words
        // start at Anchor.
        if (Controller.GetModule<AttributesModule>() is { IsAlive: true })
            ShowWord("combat/overboard");
    }

    private void ShowWord(string word) => InjuriesController?.ShowWord(Anchor, word);

    private void ShowHeal(float value) => InjuriesController?.ShowHeal(Anchor, value);

    private void ShowGrasp(float value)
    {
        Show(value, DamageType.Dark);
        ShowWord("powerups/dark_grasp");
    }

    /// <summary>Nobody is to think that the creature has healed itself.</summary>
    private void ShowRelease(float value)
    {
        ShowHeal(value);
        ShowWord("combat/grasp_over");
    }

    /// <summary>
    /// Whoever has harmed the shield is not told that he was stopped: the number beside it is what it has lost.
    /// </summary>
    private void ShowBlock(IBlockable shot)
    {
        // The module is expected to exist because its own OnResisted event leads here. Both
        // conditions must hold: a destructible shield, and a projectile from the charged ranged
        // weapon.
        var cracks = Controller.GetModule<ShieldModule>()!.IsDestructible && shot is BaseProjectile { Hitter: PlayerChargeRangedWeaponCombatModule };
        ShowWord(cracks ? "combat/shield_cracks" : "combat/block");
    }

    /// <summary>Where his light ends with it, that is answered in its own words.</summary>
    private void CallForCharge()
    {
        // Says nothing if the character has no TurningPointModule, or if that one is wrapped.
        if (Controller.GetModule<TurningPointModule>() is { IsWrapped: false })
            ShowWord(TurningPointModule.Found);
    }

    private void TellBrace()
    {
        ShowWord("combat/block");
        RunScreens.Get<CaptionController>()?.Tell("combat/braced", CaptionWeight.Somebody, Controller.Object.Get<Character>(), holds: 3);
    }

    private void AskForCharge(bool helps)
    {
        // One key for both calls, since TakeBack has to name the caption that Tell has shown.
        const string tough = "combat/tough";
        if (helps)
            RunScreens.Get<CaptionController>()?.Tell(tough, CaptionWeight.Somebody, Controller.Object.Get<Character>(), holds: 4);
        else
            RunScreens.Get<CaptionController>()?.TakeBack(tough);
    }

    /// <summary>
    /// The event gives an amount without a Hit, so the flags are set by hand instead of coming from
    /// Emphasis.
    /// </summary>
    private void ShowGreatBlow(float taken) => Show(taken, DamageType.Physical, InjuryType.Critical | InjuryType.Charge);

    private void HandleCorruption(Trait corruption, TraitValueChangeEventArgs change)
    {
        // A rise from 10 to 25 shows 15; a fall shows nothing.
        if (change.To > change.From)
            InjuriesController?.ShowCorruption(_injuryCorruptionTransform ?? Anchor, change.To - change.From);
    }

    private void ShowLayer(Hit hit, float taken, InjuryType layer)
    {
        // Adds the layer to the blow's emphasis: a critical hit on armor ends as 128 + 32 + 1 =
        // 161 once Show adds Damage. Headshots are not marked on layers.
        if (!hit.HasGlancedOff)
            Show(taken, hit.damageType, layer | Emphasis(hit));
    }

    /// <summary>
    /// A charged shot keeps its flag even when it is not critical. Sparks is read from the weapon's
    /// module as the number is shown, not from the hit.
    /// </summary>
    private InjuryType Emphasis(Hit hit) => hit.hitter is PlayerChargeRangedWeaponCombatModule bow
        ? Greatness(hit) | InjuryType.ChargedShot | (bow.Sparks == SparksModule.Most ? InjuryType.AllSparks : InjuryType.None)
        : Greatness(hit);

    /// <summary>What a trap does to whoever was led there stands out like a critical blow: so everybody learns that this can be done.</summary>
    private InjuryType Greatness(Hit hit)
    {
        // Comes before the critical check, so a timely hit looks critical even if it is not. The
        // first case that matches returns, so Caught, Trapped and Dazed do not mix.
        if (hit.IsTimely)
            return InjuryType.Critical | InjuryType.Caught;
        if (hit is { hitter: BaseTrapCombatModule, isCritical: true } && Controller.Object.Get<EnemyCharacter>() is not null)
            return InjuryType.Critical | InjuryType.Trapped;
        if (!hit.isCritical)
            return InjuryType.None;
        return Controller.GetModule<DazeModule>() is { Stumbles: true } ? InjuryType.Critical | InjuryType.Dazed : InjuryType.Critical;
    }

    /// <summary>
    /// Adds Damage to whatever kind is given, so callers name only what is special; None leaves a
    /// plain number.
    /// </summary>
    private void Show(float value, DamageType damageType, InjuryType kind = InjuryType.None) =>
        InjuriesController?.Show(Anchor, value, damageType, InjuryType.Damage | kind);
}
