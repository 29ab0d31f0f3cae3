/*
 * Builds the news window, the window for entering a code, and the entries of the news list. News
 * passes one list controller to both its view and the list's part, and the list makes its entries
 * from the Message template. In Redeem and BuildMessage the view is made after the controls that
 * it holds, and only then is the button's click tied to it.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>What comes from the game's server: news, and rewards for codes.</summary>
internal static class NewsWindows
{
    /// <summary>
    /// Three tiles of 96 and two gaps of 12: 3 * 96 + 2 * 12 = 312. The claim button has the same
    /// width.
    /// </summary>
    private const float GiftWidth = 312;

    private static readonly Template<ListItemController> Message = Parts.Entry("Message", BuildMessage);

    public static Node News()
    {
        var list = new ListController();
        var messages = Kit.Scroll();
        var unavailable = Kit.Empty(Icons.Letter, "ui/news", "ui/news_none");
        var loading = Kit.Empty(Icons.Hourglass, "ui/news", "ui/news_loading");
        var failed = Kit.Empty(Icons.Cloud, "ui/news", "redeem_code/connection_error");
        var nothingNew = Kit.Empty(Icons.Letter, "ui/news", "ui/news_empty");
        // The four notices share the centre of the frame, so two of them active at once would
        // overlap. The view holds them all to switch between them.
        var frame = Kit.Window("ui/news", (1400, 1000), 1500,
            Parts.Part("Messages", [list, new ListView { _listItem = Message, _itemsParent = messages.Items }], messages.Over()).Over(),
            unavailable.At(Anchor.Center),
            loading.At(Anchor.Center),
            failed.At(Anchor.Center),
            nothingNew.At(Anchor.Center));
        var view = new NewsView { _newsListController = list, _unavailable = unavailable, _loading = loading, _failed = failed, _nothingNew = nothingNew };
        return Parts.Window(MainMenuWindows.News, frame, new NewsController(), view);
    }

    public static Node Redeem()
    {
        var field = Kit.TextField("ui/redeem_hint", width: 728).AsMain();
        var confirm = Kit.Button("ui/confirm", Tones.Main, width: 340);
        // The prompt starts with an empty text, which the view later writes into through its
        // localized label.
        var frame = Kit.Prompt(Kit.Icon(Icons.Gift, 160), "ui/redeem", "", field, Kit.BackButton(), confirm);
        var view = new RedeemView
        {
            _code = field.Get<TextField>()!,
            _confirm = confirm.Control,
            _info = frame.Text!.Localized(),
            _refused = () => Motions.Refuse(field),
        };
        // The view needs the button and the button needs the view, so the click can be set only
        // now.
        confirm.Control.Clicked = view.UI_Confirm;
        return Parts.Window(MainMenuWindows.Redeem, frame, new RedeemController(), view);
    }

    private static Node BuildMessage()
    {
        var title = Kit.Text("", Fonts.CardName, Tones.Coins, Align.TopLeft);
        var date = Kit.Text("", Fonts.Small, Tones.Quiet, Align.TopLeft);
        var text = Kit.Text("", Fonts.Long, Tones.Text, Align.TopLeft);
        title.BreaksWords = text.BreaksWords = true;
        var tiles = Kit.Cells(3, 3, 96, 96, gap: 12).Sized(GiftWidth);
        var rewards = Widgets.Stacks(tiles, tiles, () => Widgets.Thumbnail(96));
        var claim = Kit.Button("ui/claim", Tones.Yes, width: GiftWidth);
        var gift = Kit.Column(16, rewards.AsHighAsItsLook(), claim).Sized(GiftWidth);
        // The claim button lies inside the gift column: hiding the gift takes the button along,
        // while hiding the button leaves the rewards in place.
        var view = new NewsMessageView
        {
            _title = title,
            _released = date,
            _message = text,
            _rewards = rewards.Controller,
            _giftParent = gift,
            _claimParent = claim,
        };
        claim.Control.Clicked = view.UI_Claim;
        // Kit.Text gives labels, not nodes, so each is put on a node of its own before the column
        // can hold it. The texts take the width that the gift leaves.
        var plate = Kit.Plate(Tones.Raised).Named("Content")
            .With(new RowLayout { Gap = 28, Padding = 28, Align = Align.TopLeft })
            .Holding(Kit.Column(8, [.. new[] { title, date, text }.Select(label => new Node().With(label))]).Sized(100).Growing(), gift);
        return Kit.Column(0, plate).With(new ListItemController(), new NewsMessageController(), view);
    }

    /// <summary>A widget keeps the size that it was given; this one grows with its rows.</summary>
    private static Node AsHighAsItsLook(this Node widget)
    {
        // The first child is the widget's look, so there has to be one. Both levels need a layout:
        // the inner one takes its height from the rows, and the outer one passes it on to the gift
        // column.
        widget.Children[0].Components.Add(new ColumnLayout());
        return widget.With(new ColumnLayout());
    }
}
