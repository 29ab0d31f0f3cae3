using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A level and the way to the next one.</summary>
internal abstract class LevelAndXPBarController : BaseController
{
    /// <summary>Counted from 0.</summary>
    public ObservableProperty<int> Level { get; } = new();

    /// <summary>0 to 1.</summary>
    public ObservableProperty<float> Progress { get; } = new();

    /// <summary>Null where there are no levels to gain.</summary>
    protected abstract LevelSystem? LevelSystem { get; }

    protected override void Initialize()
    {
        if (LevelSystem is not { } levels)
            return;
        Listen((int _) => Refresh(), h => levels.OnExperiencesChanged += h, h => levels.OnExperiencesChanged -= h);
        Listen((int _, List<ProductStack> _) => Refresh(), h => levels.OnLevelUp += h, h => levels.OnLevelUp -= h);
        Refresh();

        void Refresh() => (Progress.Value, Level.Value) = (levels.Progress, levels.CurrentLevel);
    }
}
