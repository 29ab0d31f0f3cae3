using Quendal.Core;
using Quendal.Online;

namespace Quendal.Content;

/// <summary>
/// The open advert: a notice of the guilds, pinned over the game. One press takes what it brings, whichever key it is and however early. Whoever has had
/// enough of them takes all others down too, and has their rewards without reading.
/// </summary>
internal sealed class AdvertScreen : Component
{
    public static readonly string[] Notices =
    [
        "ui/advert_lamp_oil", "ui/advert_ladders", "ui/advert_boot", "ui/advert_maps", "ui/advert_mushrooms", "ui/advert_helmets", "ui/advert_choir",
        "ui/advert_rope", "ui/advert_scarves", "ui/advert_stairs", "ui/advert_insurance", "ui/advert_key", "ui/advert_bells", "ui/advert_candles",
    ];

    /// <summary>They come in turn, from another one in each game.</summary>
    private int _next = Dice.Looks.Int(0, Notices.Length);

    private AdvertPanel? _shown;
    private bool _isTaken, _isOnStop;

    internal required WindowNode Notice { get; init; }

    internal required ButtonNode Take { get; init; }

    internal required ButtonNode Stop { get; init; }

    /// <summary>Seen by whoever plays by keys or pad.</summary>
    internal required Node TakeCursor { get; init; }

    /// <inheritdoc cref="TakeCursor"/>
    internal required Node StopCursor { get; init; }

    private static ShopService? Shop => DIContainer.Application?.Get<ShopService>();

    protected override void WhenCreated()
    {
        Notice.Active = false;
        Take.Control.Clicked = () => _isTaken = true;
        Stop.Control.Clicked = TakeAllDown;
    }

    protected override void EachFrame()
    {
        var advert = (Outside.Adverts as PanelAdverts)?.Showing;
        if (advert != _shown)
            Begin(advert);
        if (advert is null)
            return;
        if (PlainAnswers.GoesLeft || PlainAnswers.GoesRight)
            _isOnStop = PlainAnswers.GoesLeft && Stop.Active;
        (TakeCursor.Active, StopCursor.Active) = (CursorHome.KeysInUse && !_isOnStop, CursorHome.KeysInUse && _isOnStop);
        if (PlainAnswers.Agrees && _isOnStop)
            TakeAllDown();
        _isTaken |= PlainAnswers.Agrees || PlainAnswers.Declines;
        if (_isTaken && advert.Left <= 0)
            advert.Close();
    }

    private void Begin(AdvertPanel? advert)
    {
        (_shown, _isTaken, _isOnStop, Notice.Active) = (advert, false, false, advert is not null);
        if (advert is null)
            return;
        Notice.Title.Text = Localization.Get("ui/notice");
        Notice.Text!.Text = Localization.Get(Notices[_next++ % Notices.Length]);
        Take.Label.Text = Localization.Get(advert.Kind == AdvertKind.Rewarded ? "ui/claim" : "ui/close");
        Stop.Label.Text = Localization.Get("ui/stop_notices");
        Stop.Active = Shop is { } shop && !shop.IsIAPPurchased(ShopCatalogue.NoAds);
        Notice.Opening.HandleEffect(() => { });
    }

    private void TakeAllDown()
    {
        if (!_isTaken)
            GuildNotices.AreOn = false;
        _isTaken = true;
    }
}
