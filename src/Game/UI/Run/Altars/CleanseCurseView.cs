/*
 * Forwards the cleanse click and, once shown, asks for the cleansing hint.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class CleanseCurseView : CurseTextView
{
    [Inject] internal HintService? _hintService;

    /// <summary>
    /// The cast throws unless the inherited controller is a CleanseCurseController.
    /// </summary>
    public void UI_CleanseClick() => ((CleanseCurseController)_controller).CleanseCommand();

    protected override void Showed()
    {
        base.Showed();
        if (IsShowed)
            _hintService?.Show(HintType.Cleanse);
    }
}
