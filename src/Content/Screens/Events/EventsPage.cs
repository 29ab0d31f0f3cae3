/*
 * Builds the events page of the town: a grid of challenge cards, made by ChallengeCard as the list
 * asks for them, and the tab that leads to it. The grid's shape follows from two things, the
 * number of dungeons and the shape of the screen. The view reports the first to Count, a change of
 * the second calls Arrange, and the shared count lets either work without the other.
 */
using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The challenge dungeons that the account has opened, a card each.</summary>
internal static class EventsPage
{
    /// <summary>So many fill the page. More lie in two columns, or in a tall window they are lower, so that the next one shows itself.</summary>
    private const int Full = 3;

    private static readonly Vector2
        StandingCard = new(600, 1004), SmallCard = new(914, 488), LyingCard = new(Sizes.Window, 494), LowCard = new(Sizes.Window, 456);

    public static TownPage Build()
    {
        var list = new ListController();
        var cards = Kit.Grid(0, 0, 1, LyingCard).Named("Cards");
        var grid = cards.Items.Get<GridLayout>()!;
        (grid.Gap, grid.Align) = (28, Align.Center);
        // Kept outside Arrange, since a change of shape brings no number with it.
        var count = 0;
        var page = Parts.Part("Events",
            [
                new EventsPageController { _isHasty = () => CursorHome.IsHasty },
                new EventsPageView { _listController = list, _arrange = Count },
                list,
                new ListView { _listItem = Parts.Entry("Challenge", ChallengeCard.Build), _itemsParent = cards.Items },
            ],
            Kit.Page(cards.Over(new Margins(-grid.Padding.Left, -grid.Padding.Top)).Shaped(Arrange)));
        return new TownPage(Icons.Events, "ui/page_events", "#ff5c7c", page, tab => new EventsTabBadgeController { _footerMenuButton = tab })
        {
            Lock = Lock,
            Place = TownPlace.Events,
            Worth = 7,
            OnlyInvites = true,
        };

        void Count(int dungeons)
        {
            count = dungeons;
            Arrange(ByShape.IsWide);
        }

        // On a wide screen three dungeons stand in three columns, and a fourth turns them into two
        // columns of small cards. On a tall one there is always a single column, whose cards
        // shrink from 494 to 456 with the fourth.
        void Arrange(bool isWide) => (grid.Columns, grid.Cell) = (isWide, count > Full) switch
        {
            (true, false) => (count, StandingCard),
            (true, true) => (2, SmallCard),
            (false, false) => (1, LyingCard),
            (false, true) => (1, LowCard),
        };
    }

    private static Component[] Lock(FooterMenuButton tab)
    {
        // The keeper of the tab's lock also says which level is required, so both components must
        // share this one instance.
        var keeper = new EventsButtonController { _footerButton = tab };
        return [keeper, new DisabledButtonClick { OnDisabledButtonClick = keeper.SayRequiredLevel }];
    }
}
