/*
 * Hands the service's perk list to the page and opens the detail window for a chosen perk.
 * Initialize publishes the list object once, and later level-ups are only announced. The detail
 * controller holds the perk opened last, which Shown passes back, so a selection travels through
 * it and is not stored here.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The page of the account's perks.</summary>
internal sealed class PlayerPerksController : BaseController
{
    [Inject] internal PlayerPerksService _playerPerksService = null!;
    [Inject(DIConstants.Player)] internal LevelSystem _levels = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Controller] internal PerkDetailController _perkDetailController = null!;

    /// <summary>The service's own list.</summary>
    public ObservableProperty<List<Perk>> Perks { get; } = new();

    /// <summary>The one whose window was opened last.</summary>
    public ObservableProperty<Perk?> Shown => _perkDetailController.Perk;

    public bool IsInSight(Perk perk) => _playerPerksService.IsInSight(perk);

    /// <summary>Takes an index into <see cref="Perks"/>.</summary>
    public Action<int> SelectPerkCommand => SelectPerk;

    protected override void Initialize()
    {
        Perks.Value = _playerPerksService.Perks;
        // The list object stays as it is at a level-up; the notice makes listeners filter it again
        // by IsInSight.
        Listen((int _, List<ProductStack> _) => Perks.NotifyChange(), h => _levels.OnLevelUp += h, h => _levels.OnLevelUp -= h);
    }

    private void SelectPerk(int index)
    {
        // The perk is set before the window opens, so the window finds its data ready. An index
        // outside the list, such as -1, throws here.
        _perkDetailController.SetData(Perks.Value[index]);
        _windowManager.Open(Windows.PerkDetail);
    }
}
