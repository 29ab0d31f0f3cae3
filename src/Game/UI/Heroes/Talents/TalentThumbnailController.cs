using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The small picture of a talent with its rank; it follows the talent until it is given another.</summary>
internal sealed class TalentThumbnailController : BaseController
{
    internal required SpriteStorage _icons;

    [Inject] internal HeroTalentsService _heroTalentService = null!;
    [Inject] internal HeroService _heroService = null!;

    private readonly Subscriptions _talentSubscriptions = new();
    private Talent? _talent;

    public ObservableProperty<Sprite?> Icon { get; } = new();

    /// <summary>Counts from 0; -1 while the talent is not learnt.</summary>
    public ObservableProperty<int> Level { get; } = new();

    public ObservableProperty<int> MaxLevel { get; } = new();
    public ObservableProperty<bool> AllHeroes { get; } = new();

    /// <summary>The hero's level is too low for it.</summary>
    public ObservableProperty<bool> Inactive { get; } = new();

    public void SetData(Talent? talent)
    {
        Preinitialize();
        _talentSubscriptions.End();
        _talent = talent;
        if (talent is null)
            return;
        _talentSubscriptions.Add(talent.CurrentLevel, _ => Refresh());
        Icon.Value = _icons.Get(talent.IconID);
        MaxLevel.Value = talent.MaxLevel;
        AllHeroes.Value = talent.AllHeroes;
        Refresh();
    }

    protected override void Initialize() => Listen((Hero _) => Refresh(), h => _heroService.OnHeroUpgraded += h, h => _heroService.OnHeroUpgraded -= h);

    protected override void Deinitialize() => _talentSubscriptions.End();

    private void Refresh()
    {
        if (_talent is { } talent)
            (Level.Value, Inactive.Value) = (talent.CurrentLevel.Value, _heroTalentService.IsLocked(talent));
    }
}
