using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A hero's talents, in lines that his levels open one after the other.</summary>
internal sealed class TalentTreeController : BaseController
{
    [Inject] internal HeroService _heroService = null!;

    public ObservableProperty<TalentTreeData?> Tree { get; } = new();

    /// <summary>How far the hero has come from the first line: 1.5 is half way between the second and the third.</summary>
    public ObservableProperty<float> Progress { get; } = new();

    /// <summary>The level that opens the next line, as screens count them; null when all are open.</summary>
    public ObservableProperty<int?> NextLevel { get; } = new();

    public void SetData(TalentTreeData? tree)
    {
        Tree.Value = tree;
        RefreshProgress();
    }

    protected override void Initialize() => Listen((Hero _) => RefreshProgress(), h => _heroService.OnHeroUpgraded += h, h => _heroService.OnHeroUpgraded -= h);

    private void RefreshProgress()
    {
        if (Tree.Value is not { } tree)
            return;
        var level = _heroService.GetHeroLevel(tree.ID);
        var levels = tree.Lines.ConvertAll(line => line.RequiredLevel);
        Progress.Value = levels.Zip(levels.Skip(1), (from, to) => level >= to ? 1 : level <= from ? 0 : (float)(level - from) / (to - from)).Sum();
        NextLevel.Value = levels.Find(needed => needed > level) is > 0 and var next ? next + 1 : null;
    }
}
