using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The challenge dungeons that the account has opened, a card each.</summary>
internal static class EventsPage
{
    private static readonly Vector2 StandingCard = new(600, 1004), LyingCard = new(Sizes.Window, 494);

    public static TownPage Build()
    {
        var list = new ListController();
        var grid = new GridLayout { Gap = 28, Align = Align.Center };
        var cards = Kit.Box().Named("Cards").With(grid);
        var count = 0;
        var page = Parts.Part("Events",
            [
                new EventsPageController(),
                new EventsPageView { _listController = list, _arrange = Count },
                list,
                new ListView { _listItem = Parts.Entry("Challenge", ChallengeCard.Build), _itemsParent = cards },
            ],
            Kit.Page(cards.Over().Shaped(Arrange)));
        return new TownPage(Icons.Events, "ui/page_events", "#ff5c7c", page, tab => new EventsTabBadgeController { _footerMenuButton = tab }) { Lock = Lock };

        void Count(int dungeons)
        {
            count = dungeons;
            Arrange(ByShape.IsWide);
        }

        void Arrange(bool isWide) => (grid.Columns, grid.Cell) = isWide ? (count, StandingCard) : (1, LyingCard);
    }

    private static Component[] Lock(FooterMenuButton tab)
    {
        var keeper = new EventsButtonController { _footerButton = tab };
        return [keeper, new DisabledButtonClick { OnDisabledButtonClick = keeper.SayRequiredLevel }];
    }
}
