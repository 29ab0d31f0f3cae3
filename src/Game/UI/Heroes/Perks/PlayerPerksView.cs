/*
 * Splits the controller's perks into four lists, one for each category, and keeps their selection
 * in step with the perk shown in detail. Every notice from Perks, and each showing of the page,
 * rebuilds the lists through UpdateItems. A click goes to the controller as an index, and the
 * chosen perk comes back through Shown to MarkCard.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>One list for each category of perks that are in sight; at most one of them has a selected card.</summary>
internal sealed class PlayerPerksView : BaseView
{
    internal required ListController _combatListController;
    internal required ListController _professionListController;
    internal required ListController _otherListController;
    internal required ListController _survivorListController;

    [Controller(localTransform: true)] internal PlayerPerksController _controller = null!;

    /// <summary>
    /// Built anew from the fields at each read. A perk whose category has no entry here gets no
    /// card.
    /// </summary>
    private (PerkCategory Category, ListController List)[] Lists =>
    [
        (PerkCategory.Combat, _combatListController),
        (PerkCategory.Profession, _professionListController),
        (PerkCategory.Other, _otherListController),
        (PerkCategory.Survivor, _survivorListController),
    ];

    protected override void Initialize()
    {
        foreach (var (_, list) in Lists)
        {
            list.SelectedIndex.Value = -1;
            list.ListItemInitializeCommand = item => Fill(item.Object, PerksOf(list)[item.Index]);
            // The command wants a place in the full list, not in this category's. If a category
            // holds the perks at 0, 4 and 7, a click on its card 1 sends 4.
            list.OnItemSelectedCommand = index => _controller.SelectPerkCommand(_controller.Perks.Value.IndexOf(PerksOf(list)[index]));
        }
        Listen(_controller.Shown, MarkCard);
        Listen(_controller.Perks, UpdateItems);
    }

    /// <summary>
    /// IsInSight is asked only while the lists are built, so they are built again at each showing.
    /// </summary>
    protected override void Showing() => UpdateItems(_controller.Perks.Value);

    /// <summary>
    /// The cast holds because UpdateItems stores the result of ToList.
    /// </summary>
    private static List<Perk> PerksOf(ListController list) => (List<Perk>)list.Items.Value!;

    /// <summary>
    /// A card may lack any of these parts. Its view is shown last, when the controllers have their
    /// perk.
    /// </summary>
    private static void Fill(SceneObject card, Perk perk)
    {
        card.Get<PerkThumbnailController>()?.SetData(perk);
        card.Get<PerkSlotController>()?.SetData(perk);
        card.Get<PerkThumbnailView>()?.Show();
    }

    private void UpdateItems(List<Perk> perks)
    {
        foreach (var (category, list) in Lists)
            list.Items.Value = perks.Where(perk => perk.Category == category && _controller.IsInSight(perk)).OrderBy(perk => perk.Order).ToList();
    }

    /// <summary>
    /// FindIndex gives -1 where the perk is absent, which clears the selection in the other lists;
    /// with null it clears all four.
    /// </summary>
    private void MarkCard(Perk? shown)
    {
        foreach (var (_, list) in Lists)
            list.SelectedIndex.Value = PerksOf(list).FindIndex(perk => perk == shown);
    }
}
