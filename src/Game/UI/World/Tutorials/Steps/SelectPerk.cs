/*
 * Points the hand at a perk's entry in a list and completes when the detail controller's perk has
 * the wanted ID.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Completes when the perk window shows this perk.</summary>
internal sealed class SelectPerk : BaseTutorialStep
{
    internal required ListController _listController;
    internal IListView? _listView;
    internal required int _perkID;
    internal required PerkDetailController _perkDetailController;

    public override void Activate()
    {
        if (Service<PlayerPerksService>().GetPerkByID(_perkID) is { } perk)
            PointAtEntry(_listView, _listController.Items.Value?.IndexOf(perk) ?? -1);
        _perkDetailController.Perk.OnValueChanged += HandlePerk;
        base.Activate();
        // Covers a perk that is shown already. It comes last because Complete runs Deactivate,
        // which must find the hand and the handler in place to remove them.
        HandlePerk(_perkDetailController.Perk.Value);
    }

    public override void Deactivate()
    {
        base.Deactivate();
        _perkDetailController.Perk.OnValueChanged -= HandlePerk;
    }

    private void HandlePerk(Perk? perk)
    {
        if (perk?.ID == _perkID)
            Complete();
    }
}
