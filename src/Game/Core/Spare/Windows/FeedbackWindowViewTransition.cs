namespace Quendal.Core;

/// <summary>
/// A feedback sequence shows or hides what it animates. The window's views are never told that they hide, so it suits only windows that do nothing then.
/// </summary>
internal sealed class FeedbackWindowViewTransition : BaseWindowViewTransition
{
    internal required Feedback _feedbackPlayer;

    public override void HandleEffect(Action callback) => _feedbackPlayer.Play();
}
