using System.Collections;

namespace Quendal.Content;

/// <summary>Explains a control with a card that the scene has for all of its kind.</summary>
internal abstract class CardPointer : RestingPointer
{
    private HoverCard? _card;

    /// <summary>Fills the card and shows it; null where there is nothing to explain.</summary>
    protected abstract HoverCard? ShowCard();

    /// <summary>What the card tells of. The control may be given something else under the resting pointer.</summary>
    protected virtual object? Subject => null;

    protected sealed override IEnumerator Explain()
    {
        while (true)
        {
            var subject = Subject;
            _card = ShowCard();
            while (Subject == subject)
                yield return null;
            Vanish();
        }
    }

    protected sealed override void Vanish()
    {
        _card?.Active = false;
        _card = null;
    }
}
