using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

internal sealed class XPView : BaseView
{
    private const int Highest = -1;

    internal ProgressBar? _progress;
    internal Label? _levelText, _levelMaxText;

    /// <summary>Away where nothing raises the level.</summary>
    internal bool _onlyForSurvivors;

    [Inject] internal MapDataModule? _map;
    [Controller(localTransform: true)] internal XPController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Progress, UpdateProgress);
        Bind(_controller.Level, UpdateLevel);
    }

    protected override void Showed()
    {
        base.Showed();
        if (_onlyForSurvivors && _map is not { CurrentDungeon.Survivor: true })
            SetActive(false);
    }

    private void UpdateProgress(float progress) => _progress?.Value = progress;

    private void UpdateLevel(int level)
    {
        if (level == Highest)
            _levelMaxText?.Text = "MAX";
        else
            _levelText?.Text = TextFormat.Number(level);
    }
}
