/*
 * Keeps a perk's icon, rank, lock and upgrade mark ready for a view. SetData swaps the perk and
 * its subscription, then Refresh recomputes the state, as it does again when the rank changes or
 * the perks service reports a change.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The small picture of a perk with its rank; it follows the perk until it is given another.</summary>
internal sealed class PerkThumbnailController : BaseController
{
    internal required SpriteStorage _perkIcons;
    internal bool _canShowLock;

    [Inject] internal PlayerPerksService _perksService = null!;

    private readonly Subscriptions _perkSubscriptions = new();
    private Perk? _perk;

    public ObservableProperty<Sprite?> Icon { get; } = new();

    /// <summary>Counts from 0; -1 while the perk is not owned.</summary>
    public ObservableProperty<int> Level { get; } = new();

    public ObservableProperty<int> MaxLevel { get; } = new();

    /// <summary>Neither owned nor on sale yet.</summary>
    public ObservableProperty<bool> Inactive { get; } = new();

    public ObservableProperty<bool> ShowUpgrade { get; } = new();

    public ObservableProperty<bool> ShowLock { get; } = new();

    public void SetData(Perk? perk)
    {
        Preinitialize();
        // Ended before the null check, so that a former perk can no longer write here; null stops
        // the updates but leaves the last values in place.
        _perkSubscriptions.End();
        _perk = perk;
        if (perk is null)
            return;
        _perkSubscriptions.Add(perk.CurrentLevel, _ => Refresh());
        Icon.Value = _perkIcons.Get(perk.IconID);
        MaxLevel.Value = perk.MaxLevel;
        Refresh();
    }

    protected override void Initialize() => Listen(Refresh, h => _perksService.OnChanged += h, h => _perksService.OnChanged -= h);

    protected override void Deinitialize() => _perkSubscriptions.End();

    private void Refresh()
    {
        if (_perk is not { } perk)
            return;
        Level.Value = perk.CurrentLevel.Value;
        // An unowned perk, at rank -1, stays active as soon as its first rank is on sale, even if
        // the player can't pay for it.
        Inactive.Value = perk.CurrentLevel.Value < 0 && !_perksService.UpgradeIsAvailable(perk);
        ShowLock.Value = _canShowLock && perk.Locked.Value;
        // Uses the ShowLock set just above, so the order matters: a visible lock suppresses the
        // upgrade mark.
        ShowUpgrade.Value = !ShowLock.Value && _perksService.UpgradeIsAvailable(perk) && _perksService.CanUpgrade(perk);
    }
}
