using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>The popup that tells about one power-up of the run.</summary>
internal sealed class PowerupDetailController : BaseController
{
    public ObservableProperty<PowerUpID> PowerupID { get; } = new();

    public void SetPowerup(PowerUpID powerUp) => PowerupID.Value = powerUp;

    /// <summary>The popup flies out of that place and back.</summary>
    public void SetDestination(SceneObject place)
    {
        foreach (var transition in Object.GetBelow<GainCurseTransition>(inactiveToo: true))
            transition.Destination = place;
    }
}
