using System.Collections;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// The one listener for the back inputs of a scene. It keeps quiet while a help hint is shown or a part of the tutorial holds the player, and behind the
/// curtain, where the pause would stop the next room from coming.
/// </summary>
internal sealed class BackButtonHandler : BaseWorkflowComponent
{
    internal SceneObject? _helpHint;

    private TutorialService? _tutorialService;

    public override IEnumerator IE_Execute()
    {
        _tutorialService = Workflow.DIContainer.Get<TutorialService>();
        yield break;
    }

    protected override void EachFrame()
    {
        if (Input.IsBlocked(InputScope.Interface) || _helpHint is { ActiveInScene: true } || _tutorialService is { HoldsPlayer: true })
            return;
        var actions = InputManager.InputActions;
        if (Input.CancelDown || actions.GUI.BackButton.PressedNow || actions.Gameplay.BackButton.PressedNow)
            FocusManager.Close();
    }
}
