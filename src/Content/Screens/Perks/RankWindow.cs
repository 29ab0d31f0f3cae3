using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The window of a perk or a talent: its medal and rank, a line for each rank, and at the foot the price of the next one.</summary>
internal sealed class RankWindow
{
    public const float MedalSide = 280;

    private const float FootHeight = 124;

    private readonly Node _medal;
    private readonly HaloNode _halo;
    private readonly ListNode _list;

    /// <param name="rankKey">The key of the text below the medal.</param>
    /// <param name="rows">How many lines are seen without scrolling.</param>
    /// <param name="owned">The rank that the player has.</param>
    public RankWindow(Node medal, string rankKey, int rows, Action upgrade, ObservableProperty<int> owned)
    {
        var rank = Kit.Chip(Icons.Star, "", null, 52);
        var notOnSale = Kit.Words("", Fonts.Label, Tones.Quiet, Align.Right);
        var listHeight = rows * 56 + 24;
        var room = listHeight + 12 + FootHeight;
        _medal = medal;
        _halo = Kit.Halo(Color.Clear, 450, medal);
        _list = Kit.Scroll(Lines);
        Price = Widgets.Pay("ui/upgrade", _ => upgrade(), 480);
        Price.Look.GoesOn(() => owned.Value);
        Price.AsMain(Price.Controller.IsValid);
        Rank = rank.Label.Localized(rankKey);
        NotOnSale = notOnSale.Label.Localized();
        Showcase = Kit.Showcase(Tones.Teal).Holding(_halo.At(Anchor.Center, 0, 20), rank.At(Anchor.Bottom, 0, 26));
        Foot = Kit.Box(Price.At(Anchor.Right), notOnSale.Sized(500, 96).At(Anchor.Right, -12));
        Frame = Kit.Window("", (1520, room + 110), 540 + room + 110,
            Showcase.Put((0, 0, 510, room), (0, 0, 956, 530)),
            Well.Put((534, 0, 926, listHeight), (0, 546, 956, listHeight - 6)).Holding(_list.Over(new Margins(16, 6, 28, 6))),
            Foot.Put((534, room - FootHeight, 926, FootHeight), (0, 540 + room - FootHeight, 956, FootHeight)));
    }

    public WindowNode Frame { get; }
    public PlateNode Showcase { get; }

    /// <summary>Holds the lines.</summary>
    public Node Well { get; } = Kit.Well(0, 0, 32);

    /// <summary>Its left half is free for what else a rank needs.</summary>
    public Node Foot { get; }

    public Widget<PaymentPriceController, ButtonNode> Price { get; }
    public LocalizeText Rank { get; }
    public LocalizeText NotOnSale { get; }
    public Node Lines { get; } = Kit.Column(8);

    public List<T> AddLines<T, TView>(int count, Func<T> controller) where T : BonusLineController where TView : BonusLineView, new() =>
        [.. Enumerable.Range(0, count).Select(_ => AddLine(controller(), new TView()))];

    /// <summary>Call it each time the window opens: sets its colour and scrolls the list to the top.</summary>
    public void Present(Tone tone)
    {
        Showcase.Showcase(tone);
        Frame.Ribbon!.Tone = tone;
        _halo.Light = tone.Upper;
        _list.Scroller.VerticalPosition = 1;
    }

    /// <param name="owned">How many lines, from the top, tell what the player has by now.</param>
    public void Celebrate(int owned)
    {
        Foreground.Play(Sounds.Pay);
        Motions.Upgrade(_medal);
        Motions.Flash(Lines.Children.OfType<Node>().Take(owned));
    }

    private T AddLine<T>(T controller, BonusLineView view) where T : BonusLineController
    {
        var stat = new StatNode(wraps: true);
        (view._locked, view._icon, view._text) = (isLocked => stat.IsLocked = isLocked, stat.Icon, stat.Write);
        Lines.Children.Add(Kit.Column(0, stat.Named("Content")).Named("Line").With(controller, view));
        return controller;
    }
}
