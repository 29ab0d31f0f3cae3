/*
 * Shows the tale that its controller holds and has the teller speak. A new value of Tale sets the
 * title and text keys and then passes the voice to the speaker. Hiding the view passes null to it.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class TaleView : BaseView
{
    internal required LocalizeText _title;
    internal required LocalizeText _text;

    /// <summary>Shows who speaks; null once he has spoken.</summary>
    internal required Action<TownVoice?> _speaker;

    [Controller(localTransform: true)] internal TaleController _controller = null!;

    protected override void Initialize() => Bind(_controller.Tale, Show);

    protected override void Hiden() => _speaker(null);

    private void Show(TownTale? tale)
    {
        if (tale is null)
            return;
        (_title.LocID, _text.LocID) = (tale.Title, tale.Text);
        _speaker(tale.Voice);
    }
}
