using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Freezes a character for a second.</summary>
internal sealed class FrostBurnModule : BaseModule, IMovementBlocker
{
    public const float Duration = 1;

    private float _last = float.MinValue;

    public event Action? OnFreezed;

    public bool CanMove => Clock.Time - _last > Duration;

    public bool CanApplyFrostBurn() => Controller.Object.Get<Character>() is not EnemyCharacter { Boss: true };

    public void ApplyFrostBurn()
    {
        _last = Clock.Time;
        OnFreezed?.Invoke();
    }
}
