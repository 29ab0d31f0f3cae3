using Quendal.Abilities;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>
/// The blade strikes shots out of the air. While a ring closes in on one that is about to strike the hero, a press of the charge button draws it, and whatever
/// flies at him in the next moment ends there, and whoever has shot it reels. Nothing else hurts him as he does so: one tap answers what comes together. Then
/// it rests: the right moment counts, and not how often one taps.
/// </summary>
internal sealed class ParryModule : BaseModule
{
    /// <summary>Seconds until the blade can do so again.</summary>
    private const float Rest = 1.5f;

    /// <summary>How far from him it meets them, in metres.</summary>
    private const float Arm = 1.9f;

    /// <summary>Whoever shot it is in the picture within so many metres. He is thrown back so far, and for so many seconds.</summary>
    private const float Seen = 8, Throw = 0.9f, ThrowTime = 0.18f;

    /// <summary>Seconds without harm from the press on, and again from the shot on.</summary>
    private const float Cover = 0.35f;

    internal int _effect;

    [Inject] internal HitEffectFactory? _effects;

    private AttributesModule? _life;
    private ChargeAttackModule? _charge;
    private PlayerMeleeWeaponCombatModule? _blade;
    private float _readyAt, _drawnUntil;

    public event Action? OnParried;

    /// <summary>Whether a press would draw it now.</summary>
    public bool IsReady => Clock.Time >= _readyAt && _life is { IsAlive: true } && _charge is { IsAiming: false };

    /// <summary>The blade is drawn for a shot, or one is on its way to him.</summary>
    public bool HasShotToMeet => Clock.Time < _drawnUntil
        || (ProjectileFactory.IsCreated && ProjectileFactory.Instance.Flying.Exists(static shot => IsForBlade(shot) && HerosWay.Crosses(shot)));

    public override void Initialize()
    {
        base.Initialize();
        _life = Controller.GetModule<AttributesModule>();
        _charge = Controller.GetModule<ChargeAttackModule>();
        _blade = Controller.GetModule<PlayerMeleeWeaponCombatModule>();
        Listen(Controller.GetModule<ChargeControllerModule>(), Draw, (it, h) => it.OnChargeStateChanged += h, (it, h) => it.OnChargeStateChanged -= h);
    }

    protected override void EachFrame()
    {
        if (Clock.Time >= _drawnUntil)
            return;
        foreach (var shot in World.All<BaseProjectile>())
            if (IsComing(shot) && ((shot.Object.Position - Controller.Object.Position) with { Y = 0 }).Length() < Arm)
                Strike(shot);
    }

    private void Draw(bool isPressed)
    {
        if (!isPressed || !IsReady || !World.All<BaseProjectile>().Exists(IsComing))
            return;
        (_readyAt, _drawnUntil) = (Clock.Time + Rest, Clock.Time + HerosWay.Moment);
        _life!.Spare(Cover);
        _blade?.Flourish();
    }

    private bool IsComing(BaseProjectile shot) =>
        IsForBlade(shot) && HerosWay.SecondsUntil(shot, Controller.Object.Position) < HerosWay.Moment;

    /// <summary>What comes down from above strikes the floor, and is no business of a blade.</summary>
    private static bool IsForBlade(BaseProjectile shot) => shot is { Owner: EnemyCharacter, IsDestroyed: false, Speed: > 0 } and not LandingProjectile;

    private void Strike(BaseProjectile shot)
    {
        _effects?.CreateAsync(_effect, shot.Object.Position, Quaternion.Identity, null);
        shot.DestroyProjectile(showHitEffect: true, placeAOE: false);
        _life!.Spare(Cover);
        var shooter = shot.Owner as EnemyCharacter;
        var way = (shooter.OrNull()?.Object.Position ?? default) - Controller.Object.Position;
        if (shooter is { IsAlive: true, Boss: false })
        {
            shooter.Controller.GetModule<DazeModule>()?.Stumble();
            shooter.Knockback(way, Throw, ThrowTime);
        }

        // over his head, it says whose shot it was
        var author = shooter is { IsAlive: true } && way.Length() < Seen ? shooter.Controller : Controller;
        RunScreens.Get<InjuriesController>()?.ShowWord(author.GetModule<InjuryModule>()?.Anchor ?? author.Object, "combat/parried");
        OnParried?.Invoke();
    }
}
