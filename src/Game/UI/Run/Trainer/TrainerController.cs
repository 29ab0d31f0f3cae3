using System.Collections;
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>A power-up or a rest: one choice at each trainer, who waits for whoever leaves without one.</summary>
internal sealed class TrainerController : BaseController
{
    /// <summary>Real seconds in which the player sees what he has chosen.</summary>
    private const float ChoiceShownFor = 0.5f;

    [Inject] internal TrainerModule? _trainerModule;

    private Action? _onChosen;
    private bool _isNew = true;

    /// <summary>The power-ups of the first slots; the slots after them heal.</summary>
    public ObservableProperty<List<PowerUpID>> Powerups { get; } = new() { Value = [] };

    /// <summary>False for a hero whom it would heal next to nothing, unless there is nothing else.</summary>
    public ObservableProperty<bool> OffersRest { get; } = new() { Value = true };

    /// <summary>Null until the player has chosen.</summary>
    public ObservableProperty<int?> ChosenSlot { get; } = new();

    public Action<int> SelectCommand => Select;

    public Action RefreshCommand => Refresh;

    public Action LeaveCommand => Leave;

    /// <summary>The callback is called once the player has chosen. Each trainer brings his own, and with it a new offer.</summary>
    public void SetChosenCallback(Action onChosen)
    {
        _isNew |= onChosen != _onChosen;
        _onChosen = onChosen;
    }

    private void Refresh()
    {
        if (_isNew || ChosenSlot.Value is not null)
        {
            (_isNew, ChosenSlot.Value) = (false, null);
            Powerups.Value = _trainerModule?.GetPowerupIDs() ?? [];
        }

        OffersRest.Value = Powerups.Value.Count == 0 || _trainerModule is not { NeedsRest: false };
    }

    private void Leave()
    {
        if (ChosenSlot.Value is null)
            CloseWindow();
    }

    private void Select(int slot)
    {
        if (ChosenSlot.Value is not null)
            return;
        ChosenSlot.Value = slot;
        _onChosen?.Invoke();
        Run(IE_Apply(slot));
    }

    private IEnumerator IE_Apply(int slot)
    {
        yield return After.RealSeconds(ChoiceShownFor);
        _trainerModule?.SetSlot(slot, Powerups.Value);
        CloseWindow();
    }
}
