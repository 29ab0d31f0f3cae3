using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// A tap on the charge button, or a charge given up, asks for a blow with the blade if somebody stands close enough for one. Else a tap lets him swing it, and
/// meets whoever comes close a moment later. Whoever winds up for a blow of his own is struck before the nearest one.
/// </summary>
internal sealed class BladeInputModule : BaseModule
{
    /// <summary>Up to that share of a charge a press was meant as a tap.</summary>
    private const float Tap = 0.15f;

    /// <summary>Seconds for which a tap waits for somebody.</summary>
    private const float Patience = 0.25f;

    private PlayerMeleeWeaponCombatModule? _blade;
    private BaseEnemyModule? _enemyModule;
    private readonly List<Character> _near = [];
    private bool _hasAsked;
    private float _waitsUntil;

    /// <summary>Whether somebody stands close enough for a blow.</summary>
    public bool CanStrike => _enemyModule?.Enemy is { } enemy && _blade is { } blade && blade.IsInAttackRange(enemy.HitableTransform.Position);

    /// <summary>Somebody so close has no guard now.</summary>
    public Character? Open { get; private set; }

    /// <summary>Whether the blade has recovered from the last one.</summary>
    public bool IsReady => _blade is { IsReady: true };

    public override void Initialize()
    {
        base.Initialize();
        _blade = Controller.GetModule<PlayerMeleeWeaponCombatModule>();
        _enemyModule = Controller.GetModule<BaseEnemyModule>();
        Listen(Controller.GetModule<ChargeAttackModule>(), Ask, (it, h) => it.OnReleasedInVain += h, (it, h) => it.OnReleasedInVain -= h);
    }

    protected override void EachFrame()
    {
        Open = FindOpen();
        if (CanStrike)
        {
            if (Clock.Time < _waitsUntil)
                Strike();
            else if (_hasAsked)
                _blade!.Answer(Open ?? _enemyModule!.Enemy!);
        }
        else if (_hasAsked)
        {
            // for a blow at nobody he would stand still, and not shoot either
            _hasAsked = false;
            _blade?.ForgetInput();
        }
    }

    private void Ask(float charge)
    {
        if (CanStrike)
        {
            Strike();
            return;
        }

        // a second tap that comes too late leaves the first one to be taken back
        if (charge > Tap)
            return;
        _waitsUntil = Clock.Time + Patience;
        if (_enemyModule?.Enemy is not null)
            _blade?.Flourish();
    }

    private void Strike()
    {
        (_hasAsked, _waitsUntil) = (true, 0);
        _blade!.HandleInput();
        _blade.Answer(Open ?? _enemyModule!.Enemy!);
    }

    private Character? FindOpen()
    {
        if (!CanStrike)
            return null;
        _enemyModule!.FindEnemiesInArea(_near, Controller.Object.Position, Vector3.UnitZ, _blade!.GetAttackRange, 360);
        foreach (var one in _near)
            if (one.IsAlive && one.Controller.GetModule<GuardModule>() is { IsOpen: true } && _blade.IsInAttackRange(one.HitableTransform.Position))
                return one;
        return null;
    }
}
