using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// Lets a body flash, flinch and cry out at what happens to it, and draw back before an announced blow. The body brings its sounds along, numbered by
/// <see cref="BodySound"/>.
/// </summary>
internal sealed class ReactionModule : BaseModule
{
    internal required SceneObject _graphicsParent;
    internal string _hitParameter = "Hit", _windUpParameter = "WindUp";
    internal Color _flash = "#ffe9c8a0";

    private readonly List<WeaponCombatModule> _weapons = [];
    private CharacterAnimator? _characterAnimator;
    private AttributesModule? _attributes;
    private HitableModule? _hitable;
    private ArmorModule? _armor;
    private HolyShieldModule? _holyShield;
    private ReviveModule? _revive;
    private HealModule? _heal;
    private Model? _body;
    private SoundController? _sounds;
    private bool _armorTookIt, _windsUp, _hasStruck;

    public override void Initialize()
    {
        base.Initialize();
        _characterAnimator = Controller.GetModule<CharacterAnimator>();
        _attributes = Controller.GetModule<AttributesModule>();
        _hitable = Controller.GetModule<HitableModule>();
        _armor = Controller.GetModule<ArmorModule>();
        _holyShield = Controller.GetModule<HolyShieldModule>();
        _revive = Controller.GetModule<ReviveModule>();
        _heal = Controller.GetModule<HealModule>();
        _weapons.AddRange(Controller.Modules.OfType<WeaponCombatModule>());
        _body = _graphicsParent.GetBelow<Model>().FirstOrDefault();
        _sounds = _graphicsParent.GetBelow<SoundController>().FirstOrDefault();

        _attributes?.OnDeath += HandleDeath;
        _hitable?.OnAnyHit += HandleHit;
        _armor?.OnHit += HandleLayerHit;
        _holyShield?.OnHit += HandleLayerHit;
        _revive?.OnRevived += HandleRevived;
        _heal?.OnHealed += HandleHealed;
        foreach (var weapon in _weapons)
            weapon.OnAttack += HandleAttack;
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _attributes?.OnDeath -= HandleDeath;
        _hitable?.OnAnyHit -= HandleHit;
        _armor?.OnHit -= HandleLayerHit;
        _holyShield?.OnHit -= HandleLayerHit;
        _revive?.OnRevived -= HandleRevived;
        _heal?.OnHealed -= HandleHealed;
        foreach (var weapon in _weapons)
            weapon.OnAttack -= HandleAttack;
        _weapons.Clear();
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        Play(BodySound.Entrance);
    }

    protected override void EachFrame()
    {
        var attacks = false;
        foreach (var weapon in _weapons)
            attacks |= weapon is { Channelling: true, IsAttacking: true };
        _hasStruck &= attacks;
        if (_windsUp == (attacks && !_hasStruck))
            return;
        _windsUp = !_windsUp;
        _characterAnimator?.Animator?.Set(_windUpParameter, _windsUp);
        if (_windsUp)
            Play(BodySound.WindUp);
    }

    private void HandleAttack() => _hasStruck = true;

    private void HandleLayerHit(Hit hit, float taken) => _armorTookIt |= taken > 0;

    /// <summary>Comes after the layers in front of the health took their part.</summary>
    private void HandleHit(Hit hit)
    {
        Play(hit.isHeadshot ? BodySound.Headshot : hit.isCritical ? BodySound.Critical : _armorTookIt ? BodySound.ArmorHit : BodySound.Hit);
        _armorTookIt = false;
        _body?.Flash(_flash);
        if (_attributes is { IsAlive: true })
            _characterAnimator?.Animator?.Fire(_hitParameter);
    }

    private void HandleDeath() => Play(BodySound.Death);

    private void HandleRevived() => Play(BodySound.Revive);

    private void HandleHealed(float hits) => Play(BodySound.Heal);

    private void Play(BodySound sound) => _sounds?.Play((int)sound);
}
