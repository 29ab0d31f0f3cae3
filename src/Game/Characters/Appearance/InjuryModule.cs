using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>Shows floating numbers when its character is hurt, healed, frozen or corrupted.</summary>
internal sealed class InjuryModule : BaseModule
{
    internal SceneObject? _injuryTransform, _injuryCorruptionTransform;

    private static InjuriesController? InjuriesController => RunScreens.Get<InjuriesController>();

    private string WayThroughLight => Controller.GetModule<FloorLightModule>()?.Light?.Words ?? "combat/wrapped";

    /// <summary>Where the character's numbers start.</summary>
    public SceneObject Anchor => _injuryTransform ?? Controller.Object;

    public override void Initialize()
    {
        base.Initialize();
        var hitableModule = Controller.GetModule<HitableModule>();
        var poisonDOTModule = Controller.GetModule<PoisonDOTModule>();
        var fireDOTModule = Controller.GetModule<FireDOTModule>();
        var darkDOTModule = Controller.GetModule<DarkDOTModule>();
        var healModule = Controller.GetModule<HealModule>();
        var curseModule = Controller.GetModule<CurseModule>();
        var frostBurnModule = Controller.GetModule<FrostBurnModule>();
        var armorModule = Controller.GetModule<ArmorModule>();
        var holyShield = Controller.GetModule<HolyShieldModule>();
        var shieldModule = Controller.GetModule<ShieldModule>();
        var dazeModule = Controller.GetModule<DazeModule>();
        var graspModule = Controller.GetModule<DarkGraspModule>();
        var crownModule = Controller.GetModule<CrownModule>();
        var turningPoint = Controller.GetModule<TurningPointModule>();
        var restModule = Controller.GetModule<RestModule>();

        Listen(hitableModule, HandleHit, (it, h) => it.OnHit += h, (it, h) => it.OnHit -= h);
        Listen(poisonDOTModule, (float value) => Show(value, DamageType.Poison), (it, h) => it.OnHurted += h, (it, h) => it.OnHurted -= h);
        Listen(fireDOTModule, (float value) => Show(value, DamageType.Fire), (it, h) => it.OnHurted += h, (it, h) => it.OnHurted -= h);
        Listen(darkDOTModule, (float value) => Show(value, DamageType.Dark), (it, h) => it.OnHurted += h, (it, h) => it.OnHurted -= h);
        Listen(
            Controller.GetModule<RootsModule>(), (float value) => Show(value, DamageType.Physical), (it, h) => it.OnBitten += h, (it, h) => it.OnBitten -= h);
        Listen(dazeModule, ShowGreatBlow, (it, h) => it.OnStarsBurst += h, (it, h) => it.OnStarsBurst -= h);
        Listen(dazeModule, () => Show(0, DamageType.Physical, InjuryType.Interrupted), (it, h) => it.OnInterrupted += h, (it, h) => it.OnInterrupted -= h);
        Listen(healModule, ShowHeal, (it, h) => it.OnGained += h, (it, h) => it.OnGained -= h);
        Listen(graspModule, (float value) => Show(value, DamageType.Dark), (it, h) => it.OnDrained += h, (it, h) => it.OnDrained -= h);
        Listen(graspModule, ShowHeal, (it, h) => it.OnReturned += h, (it, h) => it.OnReturned -= h);
        Listen(curseModule?.Corruption, HandleCorruption, (it, h) => it.OnValueChanged += h, (it, h) => it.OnValueChanged -= h);
        Listen(frostBurnModule, () => InjuriesController?.ShowFreeze(Anchor), (it, h) => it.OnFreezed += h, (it, h) => it.OnFreezed -= h);
        Listen(armorModule, (Hit hit, float taken) => ShowLayer(hit, taken, InjuryType.Armor), (it, h) => it.OnHit += h, (it, h) => it.OnHit -= h);
        Listen(holyShield, (Hit hit, float taken) => ShowLayer(hit, taken, InjuryType.HolyShield), (it, h) => it.OnHit += h, (it, h) => it.OnHit -= h);
        Listen(shieldModule, (Hit hit, float taken) => ShowLayer(hit, taken, InjuryType.Shield), (it, h) => it.OnHit += h, (it, h) => it.OnHit -= h);
        Listen(crownModule, () => InjuriesController?.ShowWord(Anchor, "combat/block"), (it, h) => it.OnCovered += h, (it, h) => it.OnCovered -= h);
        Listen(crownModule, (bool helps) => AskForCharge(helps), (it, h) => it.OnAskedForCharge += h, (it, h) => it.OnAskedForCharge -= h);
        Listen(
            Controller.GetModule<FinaleModule>(), () => InjuriesController?.ShowWord(Anchor, "combat/off_guard"),
            (it, h) => it.OnOpened += h, (it, h) => it.OnOpened -= h);
        Listen(turningPoint, (bool isStruck) => ShowHeld(turningPoint!.Way, isStruck), (it, h) => it.OnHeld += h, (it, h) => it.OnHeld -= h);
        Listen(turningPoint, () => RunScreens.Get<CaptionController>()?.TakeBack(WayThroughLight), (it, h) => it.OnFaded += h, (it, h) => it.OnFaded -= h);
        Listen(turningPoint, (string word) => InjuriesController?.ShowWord(Anchor, word), (it, h) => it.OnAnswered += h, (it, h) => it.OnAnswered -= h);
        Listen(turningPoint, ShowHeal, (it, h) => it.OnMended += h, (it, h) => it.OnMended -= h);
        Listen(restModule, () => InjuriesController?.ShowWord(Anchor, "combat/unawares"), (it, h) => it.OnSurprised += h, (it, h) => it.OnSurprised -= h);
        Listen(Controller.GetModule<RebuffModule>(), ShowRebuff, (it, h) => it.OnRebuffed += h, (it, h) => it.OnRebuffed -= h);
        Listen(shieldModule, (IBlockable shot) => ShowBlock(shot, shieldModule!), (it, h) => it.OnResisted += h, (it, h) => it.OnResisted -= h);
    }

    /// <summary>A headshot that is critical too counts as a headshot. Of whatever little is left is no great blow any more, and a creature shows why.</summary>
    private void HandleHit(Hit hit)
    {
        var weakened = Controller.Object.Get<EnemyCharacter>() is null ? InjuryType.None : InjuryType.Shield;
        Show(hit.damage, hit.damageType, hit.isHeadshot ? InjuryType.Headshot : hit.Warded > hit.damage ? weakened : Emphasis(hit));
    }

    private void ShowHeal(float value) => InjuriesController?.ShowHeal(Anchor, value);

    /// <summary>
    /// Whoever has harmed the shield is not told that he was stopped: the number beside it is what it has lost.
    /// </summary>
    private void ShowBlock(IBlockable shot, ShieldModule shield)
    {
        var cracks = shield.IsDestructible && shield.CanBeHit((shot as BaseProjectile)?.Hitter);
        InjuriesController?.ShowWord(Anchor, cracks ? "combat/shield_cracks" : "combat/block");
    }

    private void ShowRebuff()
    {
        InjuriesController?.ShowWord(Anchor, "combat/block");
        Say("combat/strikes_back", CaptionWeight.Somebody, holds: 4);
    }

    /// <summary>Nothing hurts him now, and there is a way.</summary>
    private void ShowHeld(string way, bool isStruck)
    {
        InjuriesController?.ShowWord(Anchor, way);
        if (isStruck)
            Say(WayThroughLight, CaptionWeight.Danger);
    }

    private void AskForCharge(bool helps)
    {
        const string tough = "combat/tough";
        if (helps)
            Say(tough, CaptionWeight.Somebody, holds: 4);
        else
            RunScreens.Get<CaptionController>()?.TakeBack(tough);
    }

    private void Say(string caption, CaptionWeight weight, float holds = 0.5f) =>
        RunScreens.Get<CaptionController>()?.Tell(caption, weight, Controller.Object.Get<Character>(), holds);

    private void ShowGreatBlow(float taken) => Show(taken, DamageType.Physical, InjuryType.Critical | InjuryType.Charge);

    private void HandleCorruption(Trait corruption, TraitValueChangeEventArgs change)
    {
        if (change.To > change.From)
            InjuriesController?.ShowCorruption(_injuryCorruptionTransform ?? Anchor, change.To - change.From);
    }

    private void ShowLayer(Hit hit, float taken, InjuryType layer) =>
        Show(taken, hit.damageType, layer | Emphasis(hit));

    private InjuryType Emphasis(Hit hit) => hit.hitter is PlayerChargeRangedWeaponCombatModule bow
        ? Greatness(hit) | InjuryType.ChargedShot | (bow.Sparks == SparksModule.Most ? InjuryType.AllSparks : InjuryType.None)
        : Greatness(hit);

    /// <summary>What a trap does to a creature stands out like a critical blow: so everybody learns that they can be led there.</summary>
    private InjuryType Greatness(Hit hit)
    {
        if (hit.IsTimely)
            return InjuryType.Critical | InjuryType.Caught;
        if (hit.hitter is BaseTrapCombatModule && Controller.Object.Get<EnemyCharacter>() is not null)
            return InjuryType.Critical | InjuryType.Trapped;
        if (!hit.isCritical)
            return InjuryType.None;
        return Controller.GetModule<DazeModule>() is { Stumbles: true } ? InjuryType.Critical | InjuryType.Dazed : InjuryType.Critical;
    }

    private void Show(float value, DamageType damageType, InjuryType kind = InjuryType.None) =>
        InjuriesController?.Show(Anchor, value, damageType, InjuryType.Damage | kind);
}
