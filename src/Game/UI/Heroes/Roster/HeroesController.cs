using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The window of all heroes. Neither looking at one nor unlocking him selects him: only <see cref="OnSelectCommand"/> does.</summary>
internal sealed class HeroesController : BaseController
{
    internal HeroUnlockController? _heroUnlockController;
    internal HeroBadgeController? _heroBadgeController;

    [Inject] internal HeroService _heroService = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Controller] internal HeroDetailController _heroDetailController = null!;
    [Controller] internal WorldPageController _worldPage = null!;

    private readonly Subscriptions _heroSubscriptions = new();

    /// <summary>The hero service's own list, not a copy.</summary>
    public ObservableProperty<List<Hero>> Heroes => _heroService.Heroes;

    /// <summary>The hero shown in the preview, who need not be the selected one.</summary>
    public ObservableProperty<Hero?> Hero { get; } = new();

    /// <summary>The previewed hero's index in <see cref="Heroes"/>.</summary>
    public ObservableProperty<int> SelectedIndex { get; } = new() { Value = -1 };

    public ObservableProperty<bool> Locked { get; } = new();
    public ObservableProperty<bool> CanSelect { get; } = new();
    public Action<int> OnHeroSelectedCommand => index => SetHeroForDetail(Heroes.Value[index]);
    public Action OnSelectCommand => Select;
    public Action OnUpgradeCommand => OpenDetail;

    public void SetHeroForDetail(Hero hero)
    {
        _heroSubscriptions.End();
        Hero.Value = hero;
        _heroSubscriptions.Add(hero.Locked, HandleUnlock);
        SelectedIndex.Value = Heroes.Value.IndexOf(hero);
        HandleUnlock(hero.Locked.Value);
        _heroBadgeController?.SetHero(hero);
        _heroUnlockController?.SetHero(hero);
    }

    protected override void Initialize() => Listen(_heroService.SelectedHero, _ => UpdateCanSelect());

    protected override void Deinitialize() => _heroSubscriptions.End();

    private void Select()
    {
        // a run that waits belongs to the hero who began it
        if (Hero.Value is not { } hero || _heroService.IsHeroLocked(hero.HeroID) || _worldPage.AskForUnfinishedRun())
            return;
        _heroService.SelectHero(hero.HeroID);
        SaveSystem.Save();
    }

    private void OpenDetail()
    {
        _heroDetailController.SetHero(Hero.Value);
        _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.HeroDetail);
    }

    private void HandleUnlock(bool isLocked)
    {
        Locked.Value = isLocked;
        UpdateCanSelect();
    }

    private void UpdateCanSelect() => CanSelect.Value = Hero.Value is { Locked.Value: false } hero && !hero.Equals(_heroService.SelectedHero.Value);
}
