using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>A power-up or a rest, one choice each time the window opens. Who is in full health needs no rest, and chooses between two power-ups.</summary>
internal sealed class TrainerController : BaseController
{
    /// <summary>Real seconds in which the player sees what he has chosen.</summary>
    private const float ChoiceShownFor = 0.5f;

    /// <summary>The second power-up is drawn so often until it differs from the first; there may be no other.</summary>
    private const int MostDraws = 20;

    [Inject] internal TrainerModule? _trainerModule;
    [Inject(DIConstants.Player)] internal AttributesModule? _attributesModule;

    /// <summary>The power-ups of the first slots; the slots after them heal.</summary>
    public ObservableProperty<List<PowerUpID>> Powerups { get; } = new() { Value = [] };

    /// <summary>Null until the player has chosen.</summary>
    public ObservableProperty<int?> ChosenSlot { get; } = new();

    public Action<int> SelectCommand => Select;

    public Action RefreshCommand => Refresh;

    private void Refresh()
    {
        ChosenSlot.Value = null;
        Powerups.Value = Draw();
    }

    private List<PowerUpID> Draw()
    {
        var offer = _trainerModule?.GetPowerupIDs() ?? [];
        if (offer.Count == 0 || _attributesModule is not { Hits.Progress: >= 1 })
            return offer;
        for (var draw = 1; draw < MostDraws; draw++)
            if (_trainerModule!.GetPowerupIDs() is [var other] && other.ID != offer[0].ID)
                return [offer[0], other];
        return offer;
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
