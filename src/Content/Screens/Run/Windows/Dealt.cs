namespace Quendal.Content;

/// <summary>Cards that are made while a window opens come one after the other, by their place in the row.</summary>
internal sealed class Dealt : Component
{
    private const float Between = 0.06f;

    private readonly Feedback _motion;
    private readonly Node _card;

    public Dealt(Node card)
    {
        (_card, _motion) = (card, Motions.DealOut(card));
        _motion.AtOnce = false;
    }

    public Feedback Motion => _motion;

    protected override void WhenActive()
    {
        // hidden until its turn
        _card.LocalScale = Vector3.Zero;
        _motion.Effects[0].At = (Object.Index + 1) * Between;
        _motion.Play();
    }
}
