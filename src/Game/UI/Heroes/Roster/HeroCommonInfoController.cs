using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A hero's name and level, and the level that the account lets him reach.</summary>
internal sealed class HeroCommonInfoController : BaseController
{
    [Inject] internal HeroService _heroService = null!;

    private readonly Subscriptions _heroSubscriptions = new();

    /// <summary>The key of a text.</summary>
    public ObservableProperty<string> Name { get; } = new() { Value = "" };

    /// <summary>Both levels count from 0.</summary>
    public ObservableProperty<int> CurrentLevel { get; } = new();

    public ObservableProperty<int> MaxLevel => _heroService.MaxHeroLevel;

    public void SetHero(Hero? hero)
    {
        Preinitialize();
        _heroSubscriptions.End();
        if (hero is null)
            return;
        _heroSubscriptions.Add(hero.Level, level => CurrentLevel.Value = level);
        Name.Value = hero.HeroData.Name;
        CurrentLevel.Value = hero.Level.Value;
    }

    protected override void Deinitialize() => _heroSubscriptions.End();
}
