/*
 * Holds the tutorial up for a set time: Activate schedules Complete and returns at once.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class Wait : BaseTutorialStep
{
    /// <summary>Seconds of game time.</summary>
    internal required float _seconds;

    public override void Activate()
    {
        base.Activate();
        this.DelayedAction(_seconds, Complete);
    }
}
