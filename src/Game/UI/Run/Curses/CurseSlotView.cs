/*
 * Draws one curse slot from the properties of its controller and passes clicks back to it.
 * Progress, number, icon and title are copied as they are, while UpdateState decides from the
 * state which parts are seen.
 */
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

internal sealed class CurseSlotView : BaseView
{
    /// <summary>For a slot with a curse, and for one that waits for it.</summary>
    internal SceneObject? _used, _waiting;

    internal Label? _progressValue;
    internal Image? _progressFill, _curseIcon;
    internal SoundSource? _waitingForCurseSound;
    internal Action<string>? _named;

    [Controller(localTransform: true)] internal CurseSlotController _controller = null!;

    public void UI_Click() => _controller.ClickedCommand?.Invoke();

    protected override void Initialize()
    {
        Bind(_controller.Progress, progress => _progressFill?.Fill = progress);
        Bind(_controller.Corruption, corruption => _progressValue?.Text = TextFormat.Number(corruption));
        Bind(_controller.Icon, icon => _curseIcon?.Sprite = icon);
        Bind(_controller.Title, title => _named?.Invoke(title));
        Bind(_controller.State, UpdateState);
    }

    private void UpdateState(CurseSlotController.States state)
    {
        var (isCursed, isWaiting) = (state == CurseSlotController.States.Cursed, state == CurseSlotController.States.WaitingForCurse);
        _used?.Active = isCursed;
        _curseIcon?.Enabled = isCursed;
        _waiting?.Active = isWaiting;
        // Silent until loading is done, so that a slot already waiting when the scene comes up
        // makes no sound.
        if (isWaiting && ScreenFader.LoadingDone)
            _waitingForCurseSound?.Play();
        _progressValue?.Object.Active = state == CurseSlotController.States.Fill;
        // The fill is drawn while waiting too, where the controller holds the progress at 1; the
        // number above is for Fill alone.
        _progressFill?.Enabled = state is CurseSlotController.States.Fill or CurseSlotController.States.WaitingForCurse;
    }
}
