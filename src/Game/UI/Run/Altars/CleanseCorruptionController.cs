using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Empties the corruption of a hero who has no curse to lose.</summary>
internal sealed class CleanseCorruptionController : BaseController
{
    [Inject] internal CurseModule? _curseModule;

    private Action? _onCleansed;

    public Action CleanseCommand => Cleanse;

    public void SetCleanseCallback(Action onCleansed) => _onCleansed = onCleansed;

    private void Cleanse()
    {
        _curseModule?.CleanseCorruption();
        _onCleansed?.Invoke();
        CloseWindow();
    }
}
