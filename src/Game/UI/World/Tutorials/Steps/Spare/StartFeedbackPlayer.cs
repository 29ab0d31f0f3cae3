/*
 * Starts a feedback and completes within the same Activate, without waiting for its end.
 */
namespace Quendal.UI;

internal sealed class StartFeedbackPlayer : BaseTutorialStep
{
    internal required Feedback _player;

    public override void Activate()
    {
        base.Activate();
        _player.Play();
        Complete();
    }
}
