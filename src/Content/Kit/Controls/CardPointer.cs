using System.Collections;

namespace Quendal.Content;

/// <summary>Explains a control with a card that the scene has for all of its kind.</summary>
internal abstract class CardPointer : RestingPointer
{
    private HoverCard? _card;

    /// <summary>Fills the card and shows it; null where there is nothing to explain.</summary>
    protected abstract HoverCard? ShowCard();

    protected sealed override IEnumerator Explain()
    {
        _card = ShowCard();
        yield break;
    }

    protected sealed override void Vanish()
    {
        _card?.Active = false;
        _card = null;
    }
}
