using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// Presents a hero who has just joined, however that came about, and sends him into a run if the player likes. One whom the others are far ahead of is first
/// offered to learn, as long as the player can pay for it.
/// </summary>
internal sealed class NewHeroController : BaseController
{
    /// <summary>A hero so many levels below the best one holds his own in the same dungeons.</summary>
    private const int Near = 1;

    [Inject] internal HeroService _heroService = null!;
    [Inject] internal ProductService _productService = null!;
    [Inject] internal DungeonService _dungeonService = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Controller] internal WorldPageController _worldPage = null!;
    [Controller] internal HeroDetailController _heroDetail = null!;

    public ObservableProperty<Hero?> Hero { get; } = new();

    public ObservableProperty<bool> IsToLearn { get; } = new();

    /// <summary>False while the world page shows a locked dungeon.</summary>
    public bool CanPlay => _dungeonService.CurrentDungeon.Value is { } dungeon && _dungeonService.CanPlay(dungeon.ID, _dungeonService.CurrentDifficulty.Value);

    /// <summary>A run that waits belongs to the hero who began it.</summary>
    public void Play()
    {
        if (_worldPage.AskForUnfinishedRun())
            return;
        _heroService.SelectHero(Hero.Value!.HeroID);
        _worldPage.Play();
    }

    /// <summary>He has been presented: nobody meets him again when he comes back from there.</summary>
    public void Teach()
    {
        CloseWindow();
        _heroDetail.SetHero(Hero.Value);
        _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.HeroDetail);
    }

    protected override void Initialize()
    {
        Listen(Present, h => _heroService.OnHeroUnlocked += h, h => _heroService.OnHeroUnlocked -= h);
        Listen((Hero _) => Refresh(), h => _heroService.OnHeroUpgraded += h, h => _heroService.OnHeroUpgraded -= h);
        Listen((ProductCountChangeArgs _) => Refresh(), h => _productService.OnProductCountChanged += h, h => _productService.OnProductCountChanged -= h);
    }

    private void Refresh() => IsToLearn.Value = Hero.Value is { HeroID: var id }
        && _heroService.GetHeroLevel(id) + Near < _heroService.Heroes.Value.Max(hero => _heroService.GetHeroLevel(hero.HeroID))
        && _heroService.UpgradeIsAvailable(id) && _heroService.CanUpgrade(id, ignoreCurrency: false);

    private void Present(Hero hero)
    {
        Hero.Value = hero;
        Refresh();
        _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.NewHero);
    }
}
