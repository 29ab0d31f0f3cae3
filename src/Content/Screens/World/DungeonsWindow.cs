/*
 * Builds the window for choosing a dungeon: a strip of cards, one to a page, with buttons to turn
 * them and one to select. Card describes a page, and the list view makes the cards inside the
 * scroller's node. Arrow buttons, page keys and the scroller all report to the same
 * SelectDungeonView, which also holds the list and the scroller, so the ways of turning a page
 * meet there.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The campaign's dungeons side by side. The one in the middle when the window closes is the choice.</summary>
internal static class DungeonsWindow
{
    /// <summary>
    /// Stretches from the left to the right edge at half height. A width given with it is therefore
    /// added to the parent's: -56 leaves 28 free on either side.
    /// </summary>
    private static readonly Anchor Middle = new(new Vector2(0, 0.5f), new Vector2(1, 0.5f), new Vector2(0.5f));

    private static readonly Template<ListItemController> Card = Parts.Entry("Dungeon", () =>
    {
        var picture = Kit.Picture(null, 500);
        var glow = Kit.Glow("#ffc27ab0", 520, 170);
        var padlock = Kit.Icon(Icons.Lock, 150);
        var name = Kit.Words("", Fonts.PageTitle, Color.White, Align.Left);
        var description = Kit.Words("", Fonts.Label, Tones.Quiet, Align.TopLeft);
        var rooms = Kit.Words("", Fonts.Label, Tones.Text, Align.Left);
        var bar = Kit.Progress(Tones.Gold, 0, height: 48);
        // Rooms and bar share a column so that one switch hides both while the dungeon is locked.
        var reached = Kit.Column(10, rooms, bar);
        var locked = Kit.Words("", Fonts.Label, Tones.Bad, Align.Left);
        var advice = Kit.Words("", Fonts.Label, Tones.Coins, Align.Left);
        var view = new DungeonThumbnailView
        {
            _name = name.Label.Localized(),
            _description = description.Label.Localized(),
            _dungeonThumbnail = picture.Image,
            _dungeonGlow = glow.Get<Image>(),
            _rooms = rooms.Label.Localized("ui/dungeon_rooms"),
            _progress = bar.Label.Localized("ui/dungeon_progress"),
            _completedBar = bar.Progress,
            _lock = padlock,
            _lockedInfo = locked.Label.Localized("ui/dungeon_locked"),
            _lockInfoParent = locked,
            _recommendedLevelInfo = advice.Label.Localized("ui/dungeon_recommended"),
            _recommendedLevelParent = advice,
            _standing = (isLocked, _) => (picture.IsGrey, reached.Active) = (isLocked, !isLocked),
        };
        var controller = new DungeonThumbnailController { _dungeonSprites = SheetIcons.Dungeons };
        // Each part has two places, as left, top, width and height. Side by side, the picture ends
        // at 660 and the text begins at 700; stacked, the picture ends at 652 and the text begins
        // at 672. Within the text, the description starts 14 below the 110 of the name and stops
        // 16 above the 254 of the well, so a change to either height must be carried into its
        // margins.
        return Parts.Part("Dungeon", [new ListItemController(), new ListItemView(), controller, view],
            Kit.Showcase(Tones.Teal).Put((20, 12, 640, 608), (20, 12, 956, 640)).Holding(
                Kit.Halo("#9dffe8", 600).Holding(glow.At(Anchor.Center, 0, -200), picture.At(Anchor.Center)),
                padlock),
            Kit.Box(
                name.Sized(0, 110).At(Anchor.TopEdge),
                description.Over(new Margins(0, 124, 0, 270)),
                Kit.Well(0, 254).At(Anchor.BottomEdge).Holding(Kit.Column(14, reached, locked, advice).At(Middle).Sized(-56)))
                .Put((700, 12, 780, 608), (20, 672, 956, 480)));
    });

    public static Node Build()
    {
        var pages = new PageScroller();
        // The scroller sits on the very node that receives the cards, and the mask cuts off the
        // neighbours of the page in sight.
        var cards = new Node { Name = "Pages", Components = { new ClickArea(), new Mask { Softness = 12 }, pages } };
        var list = new ListController();
        var previous = Kit.IconButton(Icons.Previous, Tones.Neutral, side: Sizes.LargeButton).Tip("ui/previous");
        var next = Kit.IconButton(Icons.Next, Tones.Neutral, side: Sizes.LargeButton).Tip("ui/next");
        // It has no action of its own beyond closing the window, as turning the pages has already
        // made the choice.
        var select = Kit.Button("ui/select", Tones.Main, null, 420, Sizes.LargeButton).ClosesWindow();
        var view = new SelectDungeonView
        {
            _dungeonsListController = list,
            _dungeonsScrollSnap = pages,
            _previousButton = previous.Control,
            _nextButton = next.Control,
            _selectButton = select.Control,
        };
        var keys = InputManager.InputActions.GUI;
        // The page keys work through the buttons, so they take the same path as a press.
        previous.With(new ButtonInputControl { _clickAction = keys.MovePageLeft });
        next.With(new ButtonInputControl { _clickAction = keys.MovePageRight });
        // Reports pages that are turned by dragging too, which keeps the view's dungeon in step
        // with the card in sight.
        pages.PageChanged = view.UI_SetDungeon;
        previous.Control.Clicked = view.UI_PreviousButtonClick;
        next.Control.Clicked = view.UI_NextButtonClick;
        // A disabled button would otherwise give no answer; this one shows that it refuses.
        select.With(new DisabledButtonClick { OnDisabledButtonClick = () => Motions.Refuse(select) });
        // The list reaches 20 and 12 beyond the frame's content at the left and top, which cancels
        // the cards' own inset of 20 and 12. The 128 at the bottom keeps it off the buttons.
        var frame = Kit.Window("ui/choose_dungeon", (1520, 860), 1400,
            Parts.Part("List", [list, new ListView { _listItem = Card, _itemsParent = cards }], cards.Over()).Over(new Margins(-20, -12, -20, 128)),
            Kit.Row(16, previous, next).At(Anchor.BottomLeft),
            select.At(Anchor.BottomRight));
        return Parts.Window(MainMenuWindows.Dungeons, frame, new SelectDungeonController(), view);
    }
}
