/*
 * Hands the active dungeons to a list and ties each card's two buttons to the page controller.
 * Whenever the bound list changes, the cards get the new dungeons and _arrange, if set, learns
 * their number.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class EventsPageView : BaseView
{
    /// <summary>Its entries have a <see cref="ChallengeDungeonController"/>.</summary>
    internal required ListController _listController;

    /// <summary>Called with how many cards there are.</summary>
    internal Action<int>? _arrange;

    [Controller] internal EventsPageController _controller = null!;

    protected override void Initialize()
    {
        // Set ahead of the binding, so that the callback is in place by the time Items receives
        // its dungeons.
        _listController.ListItemInitializeCommand = Fill;
        Bind(_controller.Dungeons, dungeons =>
        {
            _listController.Items.Value = dungeons;
            _arrange?.Invoke(dungeons.Count);
        });
    }

    private void Fill(ListItemController item)
    {
        // The dungeon is looked up once and kept by both commands, so a press acts on what the
        // card was filled with.
        var dungeon = _controller.Dungeons.Value[item.Index];
        var card = item.Object.Get<ChallengeDungeonController>()!;
        card.EnterCommand = () => _controller.EnterChallengeDungeonCommand(dungeon);
        card.ShopCommand = () => _controller.OpenShopChallengeDungeonCommand(dungeon);
        card.SetData(dungeon);
    }
}
