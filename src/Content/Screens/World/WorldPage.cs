/*
 * Assembles the home page around one WorldPageView, whose UI methods are what the buttons call.
 * Build makes that view first and hands it to the helpers and to TownPeople, so that a button and
 * a townsman can open the same window. Badge controllers and town marks are attached to the
 * buttons as they are built. A null among the children stands for a button that is left out, and
 * InWide gives a part its second place, for a wide screen.
 */
using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The home page: the hero before the gate, the buttons to the town's windows around him, and Play.</summary>
internal static class WorldPage
{
    /// <summary>
    /// Shared by the dungeon card, the difficulty plate and the row with Play, so that they are
    /// equally wide. With GuildNotices on, the row is filled exactly: flag 124, gap 16 and Play 540
    /// make 680. Whoever changes one of these has to adjust the others.
    /// </summary>
    private const float CardWidth = 680;

    public static Node Build(LoadScene game, PlayUISound playSound, TownPeople people)
    {
        // One controller serves both the page, as its selected dungeon, and the dungeon card
        // further down; a second one would part what Play works with from what the card shows.
        var dungeon = new DungeonThumbnailController { _dungeonSprites = SheetIcons.Dungeons };
        // Made before the buttons, since their actions are its methods. Play's control can
        // therefore be handed to it only afterwards.
        var page = new WorldPageView { _selectedDungeon = dungeon };
        var play = Kit.Button("ui/play", Tones.Main, page.UI_PlayClick, 540, 164);
        page._playButton = play.Control;
        var community = Host.Setting("CommunityPage");
        var rail = new ColumnLayout();
        // The people come before the rail and the other buttons because they belong behind them.
        // With GuildNotices on, the parcels button leaves the rail, while the offers' thumbnails
        // and the flag beside Play come in; when off, it is the other way round. The community
        // button is there only if the setting gives a link.
        return Parts.Part("World", [new WorldPageController { _loadGameScene = game, _playSound = playSound, _communityLink = community }, page],
            Kit.Box(Kit.ShadeAbove(300), Kit.ShadeBelow(520)).Over(),
            Kit.Glow(Tones.Dark.Fade(0.75f), 1100, 1700).At(Anchor.Left, -500, 60),
            people.Build(page),
            Kit.Box(
                Quests(page).OpensWith(TownPlace.Quests),
                Gift(DailyLoginWindow.Entry(page.UI_DailyRewardClick), new DailyLoginBadgeController(), TownPlace.DailyGift),
                GuildNotices.AreOn ? null : Gift(
                    Kit.SideButton(Pictures.MonthParcel, "shop/from_guild", page.UI_ParcelsClick),
                    new ParcelsBadgeController { _counts = false },
                    TownPlace.Parcels),
                Gift(MagicChestButton.Build(page.UI_MagicChestClick), new MagicChestBadgeController(), TownPlace.MagicChest),
                AdvertLadderWindow.Entry(Kit.SideButton(Icons.Notice, "ui/advert_ladder", page.UI_AdsStack).Badged(new AdsStackBadgeController())
                    .OpensWith(TownPlace.NoticeBoard)),
                BoosterHubWindow.Entry(page.UI_BoosterHubClick))
                .Named("Rail").With(rail).Shaped(isWide => rail.Gap = isWide ? 24 : 62).At(Anchor.TopLeft, 48, -500).InWide(Anchor.TopLeft, 36, -176),
            Kit.Row(14,
                ServiceSteps.Server == "" ? null : Tool(Icons.Letter, "ui/news", page.UI_NewsClick).Badged(new NewsBadgeController()),
                community is null ? null : Tool(Icons.Talk, "ui/community", page.UI_DiscordClick),
                Tool(Icons.Settings, "ui/settings", page.UI_SettingsClick)).At(Anchor.TopRight, -28, -116),
            SmallPopups.InfoBoard().At(Anchor.Bottom, 0, 544).InWide(Anchor.Top, 0, -164),
            GuildNotices.AreOn ? PromotedOffers.Thumbnails().At(Anchor.TopRight, -44, -560).InWide(Anchor.TopRight, -36, -240) : Kit.Box(),
            SeasonBanner.Build(page.UI_SeasonClick).OpensWith(TownPlace.Season).At(Anchor.TopLeft, 32, -146).InWide(Anchor.BottomLeft, 36, 44),
            Dungeon(dungeon, page).At(Anchor.Top, 0, -324).InWide(Anchor.BottomRight, -72, 336),
            Difficulty(page).At(Anchor.Bottom, 0, 436).InWide(Anchor.BottomRight, -72, 228),
            Kit.Row(16,
                !GuildNotices.AreOn ? null : Tool(Icons.Flag, "ui/dungeon_quests", page.UI_DungeonQuestsClick, Tones.Other, 124)
                    .Badged(new DungeonQuestsBadgeController(), counts: false).OpensWith(TownPlace.Quests),
                Kit.Box(Kit.Glow("#ffb0308c", 760, 360), play.Over()).Named("Play").Sized(540, 164).Growing())
                .Sized(CardWidth).At(Anchor.Bottom, 0, 256).InWide(Anchor.BottomRight, -72, 44));
    }

    private static ButtonNode Quests(WorldPageView page)
    {
        // Look runs before the window is asked for, as joined delegates run in the order they were
        // added. The cast is needed because two method groups cannot be added to each other.
        var mark = new TownMark("ui/quests", new QuestsHubBadgeController()) { Worth = 2 };
        return Inviting(Kit.SideButton(Icons.Quests, "ui/quests", (Action)mark.Look + page.UI_QuestsClick), mark);
    }

    /// <summary>
    /// The mark and OpensWhileItWaits get the same badge, so both go by one state. The mark takes
    /// its title from button.Name, which must be set by then.
    /// </summary>
    private static ButtonNode Gift(ButtonNode button, BaseBadgeController badge, TownPlace place) =>
        Inviting(button, new TownMark(button.Name, badge)).OpensWhileItWaits(badge, place);

    /// <summary>Once its mark has gone, nothing is left to come back to, and the cursor goes on to the next button with one.</summary>
    private static ButtonNode Inviting(ButtonNode button, TownMark mark) => mark.On(button).AsMain(mark.IsSeen, Priority.AfterGold);

    private static ButtonNode Tool(Sprite icon, string title, Action open, Tone? tone = null, float side = Sizes.Button) =>
        Kit.IconButton(icon, tone ?? Tones.Neutral, open, side).Named(title).Tip(title);

    /// <summary>The dungeon that Play leads into, between the arrows to its neighbours. What locks it, or an advice, replaces its progress.</summary>
    private static Node Dungeon(DungeonThumbnailController controller, WorldPageView page)
    {
        var picture = Kit.Picture(null, 270);
        var padlock = Kit.Icon(Icons.Lock, 96);
        var name = Kit.Words("", Fonts.Heading with { Size = 50 }, Color.White, Align.Left);
        var rooms = Kit.Words("", Fonts.Text, Tones.Text, Align.Left);
        var advice = Kit.Words("", Fonts.Small, Tones.Coins, Align.TopLeft);
        var locked = Kit.Words("", Fonts.Text, Tones.Bad, Align.TopLeft);
        var bar = Kit.Bar(Tones.Gold, 336, 30);
        // Rooms, advice and lock text take nearly the same place on the card, so _standing clears
        // it for the other two. Neither locked nor advised shows rooms and bar; advised alone
        // hides both; locked hides both whatever the advice, and turns the picture grey.
        var view = new DungeonThumbnailView
        {
            _name = name.Label.Localized(),
            _dungeonThumbnail = picture.Image,
            _rooms = rooms.Label.Localized("ui/dungeon_rooms"),
            _completedBar = bar.Progress,
            _lock = padlock,
            _lockedInfo = locked.Label.Localized("ui/dungeon_locked"),
            _lockInfoParent = locked,
            _recommendedLevelInfo = advice.Label.Localized("ui/dungeon_recommended"),
            _recommendedLevelParent = advice,
            _standing = (isLocked, isAdvised) => (picture.IsGrey, bar.Active, rooms.Active) = (isLocked, !isLocked && !isAdvised, !isLocked && !isAdvised),
        };
        var card = Kit.Showcase(Tones.Teal, 36).Named("ui/choose_dungeon").Pressable(page.UI_ChangeDungeonClick);
        // Comes after Pressable, because Neighbours may send the cursor to the card's button. The
        // arrows are siblings of the card, not its children, so FramedPart is told of them
        // separately.
        var neighbours = Neighbours(picture, card).Over(new Margins(-40, 0));
        card.AsMain(Priority.AfterGold).With(new FramedPart { Part = neighbours });
        return Parts.Part("Dungeon", [controller, view],
            card.Over().Holding(
                Kit.Halo("#9dffe8", 330, picture).At(Anchor.BottomLeft, -4, -14).Holding(padlock),
                name.Put(280, 26, 346, 70),
                rooms.Put(282, 98, 340, 40),
                advice.Put(282, 96, 346, 108),
                locked.Put(282, 98, 340, 96),
                bar.At(Anchor.BottomLeft, 280, 38)),
            neighbours).Sized(CardWidth, 220);
    }

    /// <param name="picture">Of the dungeon; it gives a start when it has changed.</param>
    /// <param name="card">Between the two arrows.</param>
    private static Node Neighbours(Node picture, Node card)
    {
        var previous = Kit.IconButton(Icons.Previous, Tones.Neutral, side: 80).Tip("ui/previous");
        var next = Kit.IconButton(Icons.Next, Tones.Neutral, side: 80).Tip("ui/next");
        var view = new DungeonSelectorView { _previousBtn = previous, _nextBtn = next };
        // The view steps first and Greet follows, because Greet asks whether the pressed arrow is
        // still active. The actions are set only here, since the view itself needs both buttons
        // first.
        previous.Control.Clicked = (Action)view.UI_PreviousButtonClick + (() => Greet(previous));
        next.Control.Clicked = (Action)view.UI_NextButtonClick + (() => Greet(next));
        return Parts.Part("Neighbours", [new DungeonSelectorController(), view], previous.At(Anchor.Left), next.At(Anchor.Right));

        // at the end of the row the pressed one has gone, and the next Enter must not start a run
        void Greet(ButtonNode pressed)
        {
            // The picture swells at each press, but the cursor moves only if the arrow has gone.
            // First throws when it finds nothing, so the card must keep a button.
            Motions.Swell(picture, 1.12f);
            if (!pressed.Active)
                CursorHome.LeadTo(card.GetBelow<Button>().First());
        }
    }

    /// <summary>Opens the choice of difficulties.</summary>
    private static Node Difficulty(WorldPageView page)
    {
        var name = Kit.Words("", Fonts.Outlined(40), "#ffc27a");
        var skulls = Kit.Picture(null, 0);
        // Shared by two parts: the outer one's view holds it as _difficultyController, and the
        // inner Card carries it beside the view that has the name and the skulls.
        var card = new DungeonDifficultyController { _icons = SheetIcons.Difficulties };
        var mark = new TownMark("ui/choose_difficulty", new GameDifficultyBadgeController()) { Worth = 4, OnlyInvites = true };
        // Caption 176, name 240 and skulls 190 make 606 of the plate's 680, which leaves 74 for
        // offsets and gaps. To widen one of them means to narrow another.
        return Parts.Part("Difficulty", [new CurrentDungeonDifficultyController(), new CurrentDungeonDifficultyView { _difficultyController = card }],
            mark.On(Kit.Plate(Tones.Raised, 30).Pressable((Action)mark.Look + page.UI_ChangeDifficultyClick).Over().Holding(
                Parts.Part("Card", [card, new DungeonDifficultyView { _name = name.Label.Localized(), _icon = skulls.Image }],
                    Kit.Words("ui/choose_difficulty", Fonts.Text, Tones.Quiet, Align.Left).Sized(176, 80).At(Anchor.Left, 32),
                    name.Sized(240, 56).At(Anchor.Center, -6),
                    skulls.Sized(190, 48).At(Anchor.Right, -28)).Over()))).Sized(CardWidth, 92);
    }
}
