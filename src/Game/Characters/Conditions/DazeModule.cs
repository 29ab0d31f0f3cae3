using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Characters;

/// <summary>
/// A dazed creature stands, drops its blow and begins no other. The stars over its head tell that this is the time to strike it: the first charged shot that is
/// loosed under them takes a good part of its health, and they burst. A boss whose great blows miss sees one star at first, and all with the second miss in a
/// row; once he strikes, he is steady again.
/// </summary>
internal sealed class DazeModule : BaseModule, IMovementBlocker, IHitableModuleAddon
{
    public const float Seconds = 2.5f;

    /// <summary>The share of its health that such a shot takes beside what it does anyway: one of the ten parts of a boss's bar.</summary>
    private const float Reward = 0.1f;

    /// <summary>Seconds from letting go of the button until the shot flies.</summary>
    private const float Draw = 0.2f;

    /// <summary>Whoever lets them go out so many times in a row has forgotten what they are for, and is told again.</summary>
    private const int Forgotten = 3;

    /// <summary>The effects that show them, and the one that comes before them.</summary>
    private const int Stars = 4, FirstStar = 5;

    /// <summary>Where the name of a boss begins, as a share of the window's height: behind it nobody would see them.</summary>
    private const float Highest = 0.78f;

    [Inject] internal VFXFactory? _vfxFactory;
    [Inject] internal HintService? _hints;

    private CharacterAnimator? _animator;
    private AttributesModule? _attributes;
    private Routine? _daze;
    private BaseVFXController? _stars;
    private float _starsEnd, _standsUntil;
    private bool _isOpen, _hasMissed;
    private int _sinceLastBurst;
    private float _height;

    /// <summary>A charged shot from under the stars strikes it, and takes so much health for that.</summary>
    public event Action<float>? OnStarsBurst;

    public bool IsDazed => _daze is { IsRunning: true } || Clock.Time < _standsUntil;

    public bool SeesStars => _isOpen && Clock.Time < _starsEnd;

    public bool CanMove => !IsDazed;

    /// <summary>Over the head; where that is too far up in the window, before it.</summary>
    private Vector3 PlaceOfStars
    {
        get
        {
            var place = Controller.Object.Position + Vector3.UnitY * _height;
            if (Camera.Main is not { } camera || camera.ToView(place).Y is var seen && seen <= Highest)
                return place;
            var nearer = Turn.Unit((camera.Object.Position - place) with { Y = 0 });
            var lower = seen - camera.ToView(place + nearer).Y;
            return lower > 0 ? place + nearer * ((seen - Highest) / lower) : place;
        }
    }

    /// <summary>Before anything that lessens the blow.</summary>
    public int Priority => int.MaxValue;

    public override void Initialize()
    {
        base.Initialize();
        _animator = Controller.GetModule<CharacterAnimator>();
        _attributes = Controller.GetModule<AttributesModule>();
        Listen(_attributes, HandleDeath, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    public void Daze()
    {
        ShowStars();
        DropAttacks();
        _daze?.Stop();
        _daze = Run(IE_Daze());
    }

    /// <summary>It stands as long and does nothing, but sees no stars.</summary>
    public void Stand(float seconds)
    {
        DropAttacks();
        _standsUntil = Clock.Time + seconds;
    }

    /// <summary>A great blow of its own has struck nobody.</summary>
    /// <returns>Whether it sees stars for that.</returns>
    public bool Miss()
    {
        if (_hasMissed)
        {
            ShowStars();
            return true;
        }

        Show(FirstStar);
        _hasMissed = true;
        return false;
    }

    /// <summary>One has struck.</summary>
    public void Steady()
    {
        if (_hasMissed)
            RemoveStars();
    }

    public void ShowStars()
    {
        Show(Stars);
        (_isOpen, _starsEnd) = (true, Clock.Time + Seconds);
        _hints?.Show(HintType.Stars, ignoreIfVisited: ++_sinceLastBurst != Forgotten);
    }

    /// <summary>From far away a shot may arrive when they are gone. Whoever whirls has no such shot: his blows do for it.</summary>
    public bool CanGetHit(Hit hit) => _isOpen && hit switch
    {
        { hitter: PlayerChargeRangedWeaponCombatModule, damageSource: BaseProjectile shot } => Clock.Time - shot.Elapsed < _starsEnd + Draw,
        { hitter: PlayerMeleeWeaponCombatModule { IsWhirling: true } } => SeesStars,
        _ => false,
    };

    public void GetHit(Hit hit, out float injury)
    {
        injury = Reward * _attributes!.Hits.MaxValue;
        hit.isCritical = true;
        _sinceLastBurst = 0;
        RemoveStars();
        OnStarsBurst?.Invoke(injury);
    }

    /// <summary>Whoever is pushed takes them along.</summary>
    protected override void EachFrame()
    {
        if (SeesStars || _hasMissed)
            _stars?.Object.Position = PlaceOfStars;
    }

    private void DropAttacks()
    {
        foreach (var module in Controller.Modules)
            if (module is WeaponCombatModule weapon)
                weapon.DropAttack();
    }

    private void Show(int stars)
    {
        RemoveStars();
        _height = Controller.GetModule<EnemyGraphicsModule>()?.Body?.Get<BodySize>()?.Height ?? 0;
        _vfxFactory?.CreateAsync(stars, PlaceOfStars, Quaternion.Identity, effect =>
        {
            _stars = effect;
            effect.Show();
            effect.Play();
        });
    }

    /// <summary>Once the time of all is up they are gone by themselves; the first one stays.</summary>
    private void RemoveStars()
    {
        if (SeesStars || _hasMissed)
            _stars?.ReturnToPool?.Invoke();
        (_stars, _isOpen, _hasMissed) = (null, false, false);
    }

    private void HandleDeath()
    {
        StopRoutines();
        RemoveStars();
    }

    /// <summary>A cast that ends meanwhile would straighten him up.</summary>
    private IEnumerator IE_Daze()
    {
        for (var end = Clock.Time + Seconds; Clock.Time < end;)
        {
            _animator?.SetWinded(true);
            yield return null;
        }

        _animator?.SetWinded(false);
    }
}
