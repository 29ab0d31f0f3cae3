using System.Collections;
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Plays the cutscenes that are due before a room begins. There is one: a curse is about to come. The charge action skips it.</summary>
internal sealed class CutsceneController : Component
{
    public const string CurseScene = "Curse";

    public const float CurseDuration = 2.18f;

    /// <summary>The camera of the run.</summary>
    internal required Camera _otherCamera;

    /// <summary>Every canvas of the run, that of the closed curtain included.</summary>
    internal required List<Canvas> _UI;

    /// <summary>Says how to skip.</summary>
    internal required Canvas _CutsceneUI;

    private string _scene = "";
    private IOperation? _load;
    private IOperation? _unload;
    private Action? _callback;
    private Routine? _routine;
    private Routine? _skipRoutine;

    /// <summary>The callback is called exactly once; at once when nothing is due.</summary>
    public void PlayAllCutscenes(Action? callback)
    {
        _callback = callback;
        _routine = Run(IE_Play());
    }

    public void Skip()
    {
        if (_skipRoutine is { IsRunning: true })
            return;
        _routine?.Stop();
        _skipRoutine = Run(IE_End());
    }

    protected override void EachFrame()
    {
        if (_CutsceneUI.Enabled && (InputManager.InputActions.Gameplay.Charge.PerformedNow || Pointer.SecondaryWentDown))
            Skip();
    }

    private IEnumerator IE_Play()
    {
        if (Workflow.Instance.DIContainer.Get<CurseModule>() is { AnyUnussedSlot: true })
        {
            _scene = CurseScene;
            ShowCutscene(true);
            _load = Scenes.LoadInBackground(_scene, add: true);
            yield return After.Seconds(CurseDuration);
        }

        yield return IE_End();
    }

    /// <summary>A skip may come while the cutscene is still loading or already unloading, and waits for either.</summary>
    private IEnumerator IE_End()
    {
        if (_scene != "")
        {
            yield return _load;
            yield return _unload ??= Scenes.Unload(_scene);
            _scene = "";
            _unload = null;
            ShowCutscene(false);
        }

        var callback = _callback;
        _callback = null;
        callback?.Invoke();
    }

    private void ShowCutscene(bool shown)
    {
        _otherCamera.Enabled = !shown;
        foreach (var canvas in _UI)
            canvas.Enabled = !shown;
        _CutsceneUI.Enabled = shown;
    }
}
