/*
 * Keeps Locked in step with the level of the hero whose tree the line belongs to. SetData and
 * OnHeroUpgraded both end in Refresh, which looks the level up by TreeID whichever hero was
 * upgraded.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The talents that one level of a hero opens.</summary>
internal sealed class TalentTreeLineController : BaseController
{
    [Inject] internal HeroService _heroService = null!;

    public ObservableProperty<TalentTreeLineData?> Line { get; } = new();
    public ObservableProperty<bool> Locked { get; } = new();

    public void SetData(TalentTreeLineData line)
    {
        Line.Value = line;
        Refresh();
    }

    protected override void Initialize() => Listen((Hero _) => Refresh(), h => _heroService.OnHeroUpgraded += h, h => _heroService.OnHeroUpgraded -= h);

    /// <summary>
    /// Without a line this gives false. A hero exactly at RequiredLevel has the line open.
    /// </summary>
    private void Refresh() => Locked.Value = Line.Value is { } line && _heroService.GetHeroLevel(line.TreeID) < line.RequiredLevel;
}
