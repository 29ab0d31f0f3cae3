using Quendal.Abilities;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>Shows floating numbers when its character is hurt, healed, frozen or corrupted.</summary>
internal sealed class InjuryModule : BaseModule
{
    internal SceneObject? _injuryTransform, _injuryCorruptionTransform;

    private static InjuriesController? InjuriesController => RunScreens.Get<InjuriesController>();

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

        Listen(HandleHit, h => hitableModule?.OnHit += h, h => hitableModule?.OnHit -= h);
        Listen((float value) => Show(value, DamageType.Poison), h => poisonDOTModule?.OnHurted += h, h => poisonDOTModule?.OnHurted -= h);
        Listen((float value) => Show(value, DamageType.Fire), h => fireDOTModule?.OnHurted += h, h => fireDOTModule?.OnHurted -= h);
        Listen((float value) => Show(value, DamageType.Dark), h => darkDOTModule?.OnHurted += h, h => darkDOTModule?.OnHurted -= h);
        Listen((float value) => InjuriesController?.ShowHeal(Anchor, value), h => healModule?.OnHealed += h, h => healModule?.OnHealed -= h);
        Listen(HandleCorruption, h => curseModule?.Corruption.OnValueChanged += h, h => curseModule?.Corruption.OnValueChanged -= h);
        Listen(() => InjuriesController?.ShowFreeze(Anchor), h => frostBurnModule?.OnFreezed += h, h => frostBurnModule?.OnFreezed -= h);
        Listen((Hit hit, float taken) => ShowLayer(hit, taken, InjuryType.Armor), h => armorModule?.OnHit += h, h => armorModule?.OnHit -= h);
        Listen((Hit hit, float taken) => ShowLayer(hit, taken, InjuryType.HolyShield), h => holyShield?.OnHit += h, h => holyShield?.OnHit -= h);
        Listen((Hit hit, float taken) => ShowLayer(hit, taken, InjuryType.Shield), h => shieldModule?.OnHit += h, h => shieldModule?.OnHit -= h);
    }

    /// <summary>A headshot that is critical too counts as a headshot.</summary>
    private void HandleHit(Hit hit) =>
        Show(hit.damage, hit.damageType, hit.isHeadshot ? InjuryType.Headshot : hit.isCritical ? InjuryType.Critical : InjuryType.None);

    private void HandleCorruption(Trait corruption, TraitValueChangeEventArgs change)
    {
        if (change.To > change.From)
            InjuriesController?.ShowCorruption(_injuryCorruptionTransform ?? Anchor, change.To - change.From);
    }

    private void ShowLayer(Hit hit, float taken, InjuryType layer) =>
        Show(taken, hit.damageType, layer | (hit.isCritical ? InjuryType.Critical : InjuryType.None));

    private void Show(float value, DamageType damageType, InjuryType kind = InjuryType.None) =>
        InjuriesController?.Show(Anchor, value, damageType, InjuryType.Damage | kind);
}
