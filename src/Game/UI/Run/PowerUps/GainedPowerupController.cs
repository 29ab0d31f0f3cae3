using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Announces every power-up that the hero gains in the run.</summary>
internal sealed class GainedPowerupController : BaseController
{
    [Inject] internal PowerUpModule? _powerupModule;

    public event Action<PowerUpID>? OnShowPowerup;

    protected override void Initialize() =>
        Listen(PowerupModule_OnPowerupAdded, h => _powerupModule?.OnPowerupAdded += h, h => _powerupModule?.OnPowerupAdded -= h);

    private void PowerupModule_OnPowerupAdded(PowerUpID powerUp) => OnShowPowerup?.Invoke(powerUp);
}
