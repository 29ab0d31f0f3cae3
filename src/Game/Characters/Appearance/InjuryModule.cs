using Quendal.Abilities;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>Shows floating numbers when its character is hurt, healed, frozen or corrupted.</summary>
internal sealed class InjuryModule : BaseModule
{
    internal SceneObject? _injuryTransform, _injuryCorruptionTransform;

    private HitableModule? _hitableModule;
    private PoisonDOTModule? _poisonDOTModule;
    private FireDOTModule? _fireDOTModule;
    private DarkDOTModule? _darkDOTModule;
    private HealModule? _healModule;
    private CurseModule? _curseModule;
    private FrostBurnModule? _frostBurnModule;
    private ArmorModule? _armorModule;
    private HolyShieldModule? _holyShield;
    private ShieldModule? _shieldModule;

    private static InjuriesController? InjuriesController => RunScreens.Get<InjuriesController>();

    /// <summary>Where the character's numbers start.</summary>
    public SceneObject Anchor => _injuryTransform ?? Controller.Object;

    public override void Initialize()
    {
        base.Initialize();
        _hitableModule = Controller.GetModule<HitableModule>();
        _poisonDOTModule = Controller.GetModule<PoisonDOTModule>();
        _fireDOTModule = Controller.GetModule<FireDOTModule>();
        _darkDOTModule = Controller.GetModule<DarkDOTModule>();
        _healModule = Controller.GetModule<HealModule>();
        _curseModule = Controller.GetModule<CurseModule>();
        _frostBurnModule = Controller.GetModule<FrostBurnModule>();
        _armorModule = Controller.GetModule<ArmorModule>();
        _holyShield = Controller.GetModule<HolyShieldModule>();
        _shieldModule = Controller.GetModule<ShieldModule>();

        _hitableModule?.OnHit += HandleHit;
        _poisonDOTModule?.OnHurted += HandlePoison;
        _fireDOTModule?.OnHurted += HandleFire;
        _darkDOTModule?.OnHurted += HandleDark;
        _healModule?.OnHealed += HandleHealed;
        _curseModule?.Corruption.OnValueChanged += HandleCorruption;
        _frostBurnModule?.OnFreezed += HandleFreezed;
        _armorModule?.OnHit += HandleArmorHit;
        _holyShield?.OnHit += HandleHolyShieldHit;
        _shieldModule?.OnHit += HandleShieldHit;
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _hitableModule?.OnHit -= HandleHit;
        _poisonDOTModule?.OnHurted -= HandlePoison;
        _fireDOTModule?.OnHurted -= HandleFire;
        _darkDOTModule?.OnHurted -= HandleDark;
        _healModule?.OnHealed -= HandleHealed;
        _curseModule?.Corruption.OnValueChanged -= HandleCorruption;
        _frostBurnModule?.OnFreezed -= HandleFreezed;
        _armorModule?.OnHit -= HandleArmorHit;
        _holyShield?.OnHit -= HandleHolyShieldHit;
        _shieldModule?.OnHit -= HandleShieldHit;
    }

    /// <summary>A headshot that is critical too counts as a headshot.</summary>
    private void HandleHit(Hit hit) =>
        Show(hit.damage, hit.damageType, hit.isHeadshot ? InjuryType.Headshot : hit.isCritical ? InjuryType.Critical : InjuryType.None);

    private void HandlePoison(float value) => Show(value, DamageType.Poison);

    private void HandleFire(float value) => Show(value, DamageType.Fire);

    private void HandleDark(float value) => Show(value, DamageType.Dark);

    private void HandleHealed(float value) => InjuriesController?.ShowHeal(Anchor, value);

    private void HandleCorruption(Trait corruption, TraitValueChangeEventArgs change)
    {
        if (change.To > change.From)
            InjuriesController?.ShowCorruption(_injuryCorruptionTransform ?? Anchor, change.To - change.From);
    }

    private void HandleFreezed() => InjuriesController?.ShowFreeze(Anchor);

    private void HandleArmorHit(Hit hit, float taken) => ShowLayer(hit, taken, InjuryType.Armor);

    private void HandleHolyShieldHit(Hit hit, float taken) => ShowLayer(hit, taken, InjuryType.HolyShield);

    private void HandleShieldHit(Hit hit, float taken) => ShowLayer(hit, taken, InjuryType.Shield);

    private void ShowLayer(Hit hit, float taken, InjuryType layer) =>
        Show(taken, hit.damageType, layer | (hit.isCritical ? InjuryType.Critical : InjuryType.None));

    private void Show(float value, DamageType damageType, InjuryType kind = InjuryType.None) =>
        InjuriesController?.Show(Anchor, value, damageType, InjuryType.Damage | kind);
}
