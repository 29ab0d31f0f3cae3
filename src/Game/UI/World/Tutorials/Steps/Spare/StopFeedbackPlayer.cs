/*
 * Stops a feedback and completes at once, within the same Activate.
 */
namespace Quendal.UI;

internal sealed class StopFeedbackPlayer : BaseTutorialStep
{
    internal required Feedback _player;

    public override void Activate()
    {
        base.Activate();
        _player.Stop();
        Complete();
    }
}
