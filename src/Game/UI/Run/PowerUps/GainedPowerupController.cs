using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>
/// Announces every power-up that the hero gains in the run. In a fight, and before one, it is only heard: he has read it on the card that he chose, and at the
/// edge of the picture creatures come.
/// </summary>
internal sealed class GainedPowerupController : BaseController
{
    [Inject] internal PowerUpModule? _powerupModule;
    [Inject] internal MapEnemiesModule? _enemies;

    public event Action<PowerUpID>? OnShowPowerup;

    public bool IsOnlyHeard => _enemies is { RemainingEnemyCount: > 0 };

    protected override void Initialize() =>
        Listen(PowerupModule_OnPowerupAdded, h => _powerupModule?.OnPowerupAdded += h, h => _powerupModule?.OnPowerupAdded -= h);

    private void PowerupModule_OnPowerupAdded(PowerUpID powerUp) => OnShowPowerup?.Invoke(powerUp);
}
