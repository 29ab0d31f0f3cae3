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

    /// <summary>A boss is hit all the time, so its flash is weaker: the common one would wash it out.</summary>
    internal Color _flash = "#fff3dc58", _bossFlash = "#ffb87a12";

    /// <summary>Seconds for which it flashes. Those round the hero are hit all the time, too: for longer, and the place would be white.</summary>
    internal float _flashTime = 0.12f;

    /// <summary>Hit stop: seconds for which a struck body, and a melee attacker, freeze to give the blow weight. Doubled for a critical blow.</summary>
    internal float _hitPause = 0.03f;

    private readonly List<WeaponCombatModule> _weapons = [];
    private CharacterAnimator? _characterAnimator;
    private AttributesModule? _attributes;
    private Model? _body;
    private SoundController? _sounds;
    private bool _armorTookIt, _hasStruck, _isFirm;
    private float _stillUntil;

    /// <summary>Whether an ability shows where it is going to strike.</summary>
    public bool IsAiming { get; set; }

    /// <summary>Whether an announced blow, shot or ability is still to come.</summary>
    public bool WindsUp { get; private set; }

    public ReactionModule()
    {
        Hear(HandleDeath, (AttributesModule it, Action h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
        Hear(HandleHit, (HitableModule it, Action<Hit> h) => it.OnAnyHit += h, (it, h) => it.OnAnyHit -= h);
        Hear(HandleLayerHit, (ArmorModule it, Action<Hit, float> h) => it.OnHit += h, (it, h) => it.OnHit -= h);
        Hear(HandleLayerHit, (HolyShieldModule it, Action<Hit, float> h) => it.OnHit += h, (it, h) => it.OnHit -= h);
        Hear(() => Play(BodySound.Revive), (ReviveModule it, Action h) => it.OnRevived += h, (it, h) => it.OnRevived -= h);
        Hear(_ => Play(BodySound.Heal), (HealModule it, Action<float> h) => it.OnHealed += h, (it, h) => it.OnHealed -= h);
    }

    public override void Initialize()
    {
        base.Initialize();
        _characterAnimator = Controller.GetModule<CharacterAnimator>();
        _attributes = Controller.GetModule<AttributesModule>();
        _body = _graphicsParent.FirstBelow<Model>();
        _sounds = _graphicsParent.FirstBelow<SoundController>();
        _isFirm = Controller.Object.Get<Character>() is EnemyCharacter { Boss: true };
        foreach (var module in Controller.Modules)
        {
            if (module is not WeaponCombatModule weapon)
                continue;
            _weapons.Add(weapon);
            Listen(weapon, HandleAttack, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        }
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        Play(BodySound.Entrance);
    }

    /// <summary>Freezes the body's pose for that time, or until it strikes or dies.</summary>
    public void Hold(float seconds)
    {
        _stillUntil = Math.Max(_stillUntil, Clock.Time + seconds);
        _characterAnimator?.Animator?.Speed = 0;
    }

    protected override void EachFrame()
    {
        if (_stillUntil > 0 && Clock.Time >= _stillUntil)
            LetGo();
        var attacks = IsAiming;
        foreach (var weapon in _weapons)
            attacks |= weapon is { Channelling: true, IsAttacking: true };
        _hasStruck &= attacks;
        if (WindsUp == (attacks && !_hasStruck))
            return;
        WindsUp = !WindsUp;
        _characterAnimator?.Animator?.Set(_windUpParameter, WindsUp);
        if (WindsUp)
            Play(BodySound.WindUp);
    }

    private void HandleAttack()
    {
        _hasStruck = true;
        LetGo();
    }

    private void HandleLayerHit(Hit hit, float taken) => _armorTookIt |= taken > 0;

    /// <summary>Called after armour and shields took their share.</summary>
    private void HandleHit(Hit hit)
    {
        Play(hit.isHeadshot ? BodySound.Headshot : hit.isCritical ? BodySound.Critical : _armorTookIt ? BodySound.ArmorHit : BodySound.Hit);
        _armorTookIt = false;
        if (_attributes is not { IsAlive: true })
            return;
        _body?.Flash(_isFirm ? _bossFlash : _flash, _flashTime);
        // a flinch must not hide a wind-up, and bosses do not flinch
        if (!WindsUp && !_isFirm)
            _characterAnimator?.Animator?.Fire(_hitParameter);
        var pause = hit.isCritical ? 2 * _hitPause : _hitPause;
        Hold(pause);
        if (hit.hitter is MeleeWeaponCombatModule blade)
            blade.Controller.GetModule<ReactionModule>()?.Hold(pause);
    }

    private void LetGo()
    {
        _stillUntil = 0;
        _characterAnimator?.Animator?.Speed = 1;
    }

    private void HandleDeath()
    {
        LetGo();
        Play(BodySound.Death);
    }

    private void Play(BodySound sound) => _sounds?.Play((int)sound);
}
