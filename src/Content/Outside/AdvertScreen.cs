using Quendal.Core;

namespace Quendal.Content;

/// <summary>The open advert: a notice of the guilds, pinned over the game. One press takes what it brings, whichever key it is and however early.</summary>
internal sealed class AdvertScreen : Component
{
    private AdvertPanel? _shown;
    private bool _isTaken;

    internal required WindowNode Notice { get; init; }

    internal required ButtonNode Take { get; init; }

    /// <summary>Seen by whoever plays by keys or pad.</summary>
    internal required Node Cursor { get; init; }

    protected override void WhenCreated()
    {
        Notice.Active = false;
        Take.Control.Clicked = () => _isTaken = true;
    }

    protected override void EachFrame()
    {
        var advert = (Outside.Adverts as PanelAdverts)?.Showing;
        if (advert != _shown)
            Begin(advert);
        if (advert is null)
            return;
        Cursor.Active = CursorHome.KeysInUse;
        _isTaken |= PlainAnswers.Agrees || PlainAnswers.Declines;
        if (_isTaken && advert.Left <= 0)
            advert.Close();
    }

    private void Begin(AdvertPanel? advert)
    {
        (_shown, _isTaken, Notice.Active) = (advert, false, advert is not null);
        if (advert is null)
            return;
        Notice.Title.Text = Localization.Get("ui/notice");
        Notice.Text!.Text = Localization.Get("ui/advert_lamp_oil");
        Take.Label.Text = Localization.Get(advert.Kind == AdvertKind.Rewarded ? "ui/claim" : "ui/close");
        Notice.Opening.HandleEffect(() => { });
    }
}
