using System.Collections;
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>A power-up or a rest: one choice each time the window opens.</summary>
internal sealed class TrainerController : BaseController
{
    /// <summary>Real seconds in which the player sees what he has chosen.</summary>
    private const float ChoiceShownFor = 0.5f;

    [Inject] internal TrainerModule? _trainerModule;

    /// <summary>The power-ups of the first slots; the slots after them heal.</summary>
    public ObservableProperty<List<PowerUpID>> Powerups { get; } = new() { Value = [] };

    /// <summary>Null until the player has chosen.</summary>
    public ObservableProperty<int?> ChosenSlot { get; } = new();

    public Action<int> SelectCommand => Select;

    public Action RefreshCommand => Refresh;

    private void Refresh()
    {
        ChosenSlot.Value = null;
        Powerups.Value = _trainerModule?.GetPowerupIDs() ?? [];
    }

    private void Select(int slot)
    {
        if (ChosenSlot.Value is not null)
            return;
        ChosenSlot.Value = slot;
        Run(IE_Apply(slot));
    }

    private IEnumerator IE_Apply(int slot)
    {
        yield return After.RealSeconds(ChoiceShownFor);
        _trainerModule?.SetSlot(slot, Powerups.Value);
        CloseWindow();
    }
}
