using System.Collections;

namespace Quendal.UI;

internal sealed class TapToButton : BaseTutorialStep
{
    internal required Button _button;

    /// <summary>Seconds in which the player may look round before the hand shows him what to press.</summary>
    internal float _pause;

    public override void Activate()
    {
        _button.Clicked += Complete;
        Run(ShowHand());
    }

    public override void Deactivate()
    {
        StopRoutines();
        base.Deactivate();
        _button.Clicked -= Complete;
    }

    private IEnumerator ShowHand()
    {
        if (_pause > 0)
            yield return After.RealSeconds(_pause);
        base.Activate();
    }
}
