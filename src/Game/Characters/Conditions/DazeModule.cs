using System.Collections;
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>A dazed creature stands, drops its blow and begins no other, and the stars over its head tell that this is the time to strike it.</summary>
internal sealed class DazeModule : BaseModule, IMovementBlocker
{
    public const float Seconds = 2;

    /// <summary>The effect that shows them.</summary>
    private const int Stars = 4;

    [Inject] internal VFXFactory? _vfxFactory;

    private CharacterAnimator? _animator;
    private Routine? _daze;

    public bool IsDazed => _daze is { IsRunning: true };

    public bool CanMove => !IsDazed;

    public override void Initialize()
    {
        base.Initialize();
        _animator = Controller.GetModule<CharacterAnimator>();
        Listen(Controller.GetModule<AttributesModule>(), StopRoutines, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    public void Daze()
    {
        ShowStars();
        foreach (var module in Controller.Modules)
            if (module is WeaponCombatModule weapon)
                weapon.DropAttack();
        _daze?.Stop();
        _daze = Run(IE_Daze());
    }

    public void ShowStars()
    {
        var height = Controller.GetModule<EnemyGraphicsModule>()?.Body?.Get<BodySize>()?.Height ?? 0;
        _vfxFactory?.CreateAsync(Stars, Controller.Object.Position + Vector3.UnitY * height, Quaternion.Identity, effect =>
        {
            effect.Show();
            effect.Play();
        });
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
