using System.Collections;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// The one listener for the back inputs of a scene. It keeps quiet while a help hint is shown or a part of the tutorial holds the player, and behind the
/// curtain, where the pause would stop the next room from coming.
/// </summary>
internal sealed class BackButtonHandler : BaseWorkflowComponent
{
    internal SceneObject? _helpHint;

    /// <summary>Escape counts as soon as something is seen behind the rising curtain, and is answered when that has gone.</summary>
    internal bool _hearsEarly;

    private TutorialService? _tutorialService;
    private bool _isWaiting;

    public override IEnumerator IE_Execute()
    {
        _tutorialService = Workflow.DIContainer.Get<TutorialService>();
        yield break;
    }

    protected override void EachFrame()
    {
        _isWaiting |= _hearsEarly && Devices.Of(Key.Escape).WentDown && World.First<ScreenFader>() is { IsLifting: true };
        if (Input.IsBlocked(InputScope.Interface) || _helpHint is { ActiveInScene: true } || _tutorialService is { HoldsPlayer: true })
            return;
        var actions = InputManager.InputActions;
        if (_isWaiting || Input.CancelDown || actions.GUI.BackButton.PressedNow || actions.Gameplay.BackButton.PressedNow)
            FocusManager.Close();
        _isWaiting = false;
    }
}
