using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>A level and the way to the next one. The run's result sets both values itself, on a controller of its own.</summary>
internal sealed class XPController : BaseController
{
    [Inject] internal PlayerLevelUpModule? _levelUpModule;

    /// <summary>-1 stands for the highest level.</summary>
    public ObservableProperty<int> Level { get; } = new();

    /// <summary>0 to 1.</summary>
    public ObservableProperty<float> Progress { get; } = new();

    protected override void Initialize()
    {
        if (_levelUpModule is not { } module)
            return;
        Listen(LevelUpModule_OnXPChanged, h => module.OnXPChanged += h, h => module.OnXPChanged -= h);
        Listen(LevelUpModule_OnLevelUp, h => module.OnLevelUp += h, h => module.OnLevelUp -= h);
        LevelUpModule_OnLevelUp(0);
    }

    private void LevelUpModule_OnXPChanged(int experience) => Progress.Value = _levelUpModule!.GetXPProgress();

    private void LevelUpModule_OnLevelUp(int level)
    {
        Level.Value = _levelUpModule!.GetLevelValue();
        Progress.Value = _levelUpModule.GetXPProgress();
    }
}
