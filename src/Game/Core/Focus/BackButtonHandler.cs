using System.Collections;

namespace Quendal.Core;

/// <summary>
/// The one listener for the back inputs of a scene. It keeps quiet while a help hint is shown, and while the player types: then Escape only leaves
/// the text field and Backspace deletes a letter.
/// </summary>
internal sealed class BackButtonHandler : BaseWorkflowComponent
{
    internal SceneObject? _helpHint;

    public override IEnumerator IE_Execute()
    {
        yield break;
    }

    protected override void EachFrame()
    {
        if (UIHelper.IsUIElementActive)
        {
            if (Input.CancelDown)
                CanvasInput.Selected = null;
            return;
        }

        if (_helpHint is { ActiveInScene: true })
            return;
        var actions = InputManager.InputActions;
        if (Input.CancelDown || actions.GUI.BackButton.PressedNow || actions.Gameplay.BackButton.PressedNow)
            FocusManager.Close();
    }
}
