using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// Tells whether the heroes' page is a better next step than Play: a new hero waits there, or the chosen dungeon asks for a higher level, and the page has
/// something that helps.
/// Whoever has turned a page since he came has made up his mind.
/// </summary>
internal sealed class PreparationController : BaseController
{
    internal required HeroPageBadgeController _badge;

    [Inject] internal DungeonService _dungeonService = null!;
    [Inject] internal HeroService _heroService = null!;
    [Inject(DIConstants.Player)] internal LevelSystem _levelSystem = null!;

    private bool _isDecided;

    public ObservableProperty<bool> IsAdvised { get; } = new();

    public void Decide()
    {
        _isDecided = true;
        Refresh();
    }

    protected override void Initialize()
    {
        Listen(_badge.State, _ => Refresh());
        Listen(_heroService.IsHeroWaiting, _ => Refresh());
        Listen(_dungeonService.CurrentDungeon, _ => Refresh());
        Listen(_dungeonService.CurrentDifficulty, _ => Refresh());
        Listen((int _, List<ProductStack> _) => Refresh(), h => _levelSystem.OnLevelUp += h, h => _levelSystem.OnLevelUp -= h);
        Refresh();
    }

    private void Refresh() => IsAdvised.Value = !_isDecided && (_heroService.IsHeroWaiting.Value
        || (_badge.State.Value == ShowState.Upgrade && _levelSystem.CurrentLevel < _dungeonService.GetCurrentDungeonDifficultyData?.RecomendedLevel));
}
