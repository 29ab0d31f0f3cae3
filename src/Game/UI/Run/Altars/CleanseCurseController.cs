using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Shows one of the hero's curses and takes it off him.</summary>
internal sealed class CleanseCurseController : CurseText
{
    [Inject] internal CurseService? _curseService;
    [Inject] internal CurseModule? _curseModule;

    private Action? _onCleansed;

    /// <summary>The curse that is shown.</summary>
    public int CurseID { get; private set; }

    public Action CleanseCommand => Cleanse;

    public void SetCurse(int id)
    {
        CurseID = id;
        if (_curseService?.GetCurseData(id) is { } curse)
            SetCurse(curse);
    }

    public void SetCleanseCallback(Action onCleansed) => _onCleansed = onCleansed;

    private void Cleanse()
    {
        _curseModule?.CleanseCurse(CurseID);
        _onCleansed?.Invoke();
        CloseWindow();
    }
}
