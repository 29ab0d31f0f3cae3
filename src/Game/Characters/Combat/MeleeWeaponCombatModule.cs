using System.Collections;
using Quendal.Abilities;

namespace Quendal.Characters;

/// <summary>Close combat: strikes everything in front of the character at the moment the blow lands, whoever it was meant for.</summary>
internal class MeleeWeaponCombatModule : WeaponCombatModule, IDamageSource, IMelee, IGreatHitter
{
    protected const float AttackDuration = 0.5f;

    /// <summary>The least angle of a blow in degrees, so that it hits whoever stands beside the attacker; the marker shows it too.</summary>
    private const float LeastArea = 180;

    /// <summary>Targets beside the attacker are hit within this distance, however short the weapon.</summary>
    private const float ArmLength = 0.5f;

    /// <summary>Whoever raises his weapon for so many seconds cannot hold it back: if it strikes nobody, he stumbles over it.</summary>
    private const float Heavy = 0.7f;

    /// <summary>The share of its rest that a creature takes before a hero who has taken root. Bosses have a pace of their own.</summary>
    private const float Haste = 0.5f;

    /// <summary>Modelled for a range of 1 and scaled to the weapon's range.</summary>
    internal SceneObject? _slash, _whirlwindSlash;

    internal float _slashDelay, _slashDuration = 0.35f, _hitDelay = 0.2f;
    internal Trail? _trail;

    private readonly List<IHitable> _targets = [];
    private AttackAreaModule? _attackAreaModule;
    private ChargeAttackModule? _chargeAttackModule;
    private WhirldwindModule? _whirlwindModule;
    private Routine? _channelling, _attack, _blow, _slashing;
    private bool _hasLanded;
    private float _landsAt;

    /// <summary>Degrees.</summary>
    public float AttackArea { get; set; } = 120;

    public virtual bool FullCircleArea => IsWhirling;

    public float GetAttackArea => FullCircleArea ? 360 : AttackArea;

    public virtual float DamageCoeff => 1;

    public virtual Vector3 DamageSourcePosition => CachedTransform.Position;

    public virtual Vector3 DamageDirection => CachedTransform.Forward;

    private float MarkedRange => GetAttackRange + Rim.Width;

    private float MarkedArea => Math.Max(GetAttackArea, LeastArea);

    private bool IsHeavy => Channelling && ChannellingTime >= Heavy;

    /// <summary>A boss has greater ones among his abilities.</summary>
    public bool IsGreat => IsHeavy && Owner is EnemyCharacter { Boss: false };

    public override bool Threatens => base.Threatens && !_hasLanded && _blow is { IsRunning: true };

    public override float Remaining => _landsAt - Clock.Time;

    public bool IsWhirling => _whirlwindModule is { IsWhirlwindActive: true };

    /// <summary>The blow has begun, and has not landed.</summary>
    protected bool IsRaised => IsAttacking && !_hasLanded;

    /// <summary>A hero charges a shot, or is about to let it fly.</summary>
    protected bool IsCharging => _chargeAttackModule is { Progress.Value: > 0 } or { IsChargeAttackRequested: true };

    /// <summary>Not so whoever shoots: he would keep a narrow way from those behind him.</summary>
    protected override float Rest =>
        Owner is EnemyCharacter { Boss: false } && RootsModule.Hold(Controller.GetModule<BaseEnemyModule>()?.Enemy) ? Haste : base.Rest;

    public override void Initialize()
    {
        base.Initialize();
        _attackAreaModule = Controller.GetModule<AttackAreaModule>();
        _chargeAttackModule = Controller.GetModule<ChargeAttackModule>();
        _whirlwindModule = Controller.GetModule<WhirldwindModule>();
    }

    public override void Play()
    {
        base.Play();
        foreach (var sign in (SceneObject?[])[_slash, _whirlwindSlash])
            sign?.LocalScale = new Vector3(GetAttackRange);
    }

    /// <summary>Meanwhile he cannot strike, except in the whirlwind.</summary>
    public override bool CanAttack(IHitable? hitable) => (IsWhirling || !IsCharging) && base.CanAttack(hitable);

    public override void Attack(IHitable? hitable)
    {
        var delay = BeginAttack();
        if (Channelling)
        {
            _channelling = Run(IE_Channelling());
            if (TargetingTime > 0)
                Run(IE_Targeting());
        }

        (_hasLanded, _landsAt) = (false, Clock.Time + delay + _hitDelay);
        _attack = Run(IE_Attack(delay));
        _blow = Run(IE_Hit(delay));
        _slashing?.Stop();
        _slashing = Run(IE_Slash(delay));
    }

    /// <summary>The blow itself. Besides the cone it takes in everybody to the left and right.</summary>
    public virtual void Hit()
    {
        if (!IsAttacking)
            return;
        var (position, forward) = (CachedTransform.Position, CachedTransform.Forward);
        _targets.Clear();
        _targets.AddRange(GetAreaTargets(position, forward, GetAttackRange, GetAttackArea));
        foreach (var target in GetAreaTargets(position, forward, Math.Max(GetAttackRange, ArmLength), LeastArea))
            if (!_targets.Contains(target))
                _targets.Add(target);
        if (Channelling)
            _targets.RemoveAll(target => Rim.Spares(target, position, forward, MarkedRange, MarkedArea));
        foreach (var target in _targets)
            TryHit(this, target);
        if (_targets.Count == 0 && IsHeavy)
            Controller.GetModule<DazeModule>()?.Stumble();
    }

    public override void DropAttack()
    {
        _channelling?.Stop();
        _attack?.Stop();
        _blow?.Stop();
        _slashing?.Stop();
        _attackAreaModule?.HideArea();
        _trail?.On = false;
        ShowSlash(false);
        IsAttacking = false;
    }

    /// <summary>The marked area fills during the wind-up, and stays full until <see cref="IE_Hit"/> takes it away.</summary>
    private IEnumerator IE_Channelling()
    {
        var start = Clock.Time;
        for (float elapsed; (elapsed = Clock.Time - start) < ChannellingTime;)
        {
            Show(elapsed / ChannellingTime, ChannellingTime - elapsed);
            yield return null;
        }

        Show(1, 0);

        void Show(float progress, float seconds) =>
            _attackAreaModule?.ShowArea(MarkedRange, MarkedArea, progress, seconds, IsGreat);
    }

    private IEnumerator IE_Attack(float delay)
    {
        yield return After.Seconds(delay);
        InvokeOnAttackEvent();
        _soundController?.Play(0);
        _trail?.On = true;
        yield return After.Seconds(AttackDuration);
        _trail?.On = false;
        IsAttacking = false;
    }

    private IEnumerator IE_Hit(float delay)
    {
        yield return After.Seconds(delay + _hitDelay);
        _hasLanded = true;
        Hit();

        // whoever is struck has to see that he stood on the mark
        yield return null;
        _attackAreaModule?.HideArea();
    }

    protected void Swing()
    {
        _soundController?.Play(0);
        _slashing?.Stop();
        _slashing = Run(IE_Slash(0));
    }

    private IEnumerator IE_Slash(float delay)
    {
        yield return After.Seconds(delay + _slashDelay);
        ShowSlash(true);
        yield return After.Seconds(_slashDuration);
        ShowSlash(false);
    }

    private void ShowSlash(bool shown)
    {
        _slash?.Active = shown;
        _whirlwindSlash?.Active = shown && IsWhirling;
    }
}
