using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Presents a hero who has just joined, however that came about, and sends him into a run if the player likes.</summary>
internal sealed class NewHeroController : BaseController
{
    [Inject] internal HeroService _heroService = null!;
    [Inject] internal DungeonService _dungeonService = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Controller] internal WorldPageController _worldPage = null!;

    public ObservableProperty<Hero?> Hero { get; } = new();

    /// <summary>False while the world page shows a locked dungeon.</summary>
    public bool CanPlay => _dungeonService.CurrentDungeon.Value is { } dungeon && _dungeonService.CanPlay(dungeon.ID, _dungeonService.CurrentDifficulty.Value);

    public void Play()
    {
        _heroService.SelectHero(Hero.Value!.HeroID);
        _worldPage.Play();
    }

    protected override void Initialize() => Listen(Present, h => _heroService.OnHeroUnlocked += h, h => _heroService.OnHeroUnlocked -= h);

    private void Present(Hero hero)
    {
        Hero.Value = hero;
        _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.NewHero);
    }
}
