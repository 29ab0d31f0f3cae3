using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Freezes a character for a second, in which it does nothing. Whoever goes on with what it has announced is not held.</summary>
internal sealed class FrostBurnModule : BaseModule, IMovementBlocker
{
    public const float Duration = 1;

    private float _last = float.MinValue;

    public event Action? OnFreezed;

    public bool CanMove => Clock.Time - _last > Duration;

    public bool CanApplyFrostBurn() =>
        Controller.Object.Get<Character>() is not EnemyCharacter { Boss: true } && Controller.GetModule<DazeModule>() is not { Threatens: true };

    public void ApplyFrostBurn()
    {
        _last = Clock.Time;
        Controller.GetModule<DazeModule>()?.Falter(Duration);
        OnFreezed?.Invoke();
    }
}
