/*
 * Boosters with a single bonus, read straight from their data row. The banner variant also ties
 * the advert banner to its effect: applying shows it, at once or when the adverts are ready, and
 * removing hides it.
 */
using Quendal.Abilities;
using Quendal.Data;
using Quendal.Online;

namespace Quendal.Meta;

internal class SimpleBooster(SimpleBoosterData row) : BaseBooster(row)
{
    public override Dictionary<BonusType, float> GetBonusMods() => new() { [row.BonusType] = row.BonusValue };

    /// <summary>
    /// Returns 0 for other types, so that sums over several boosters stay right.
    /// </summary>
    public override float GetBonusValue(BonusType type) => type == row.BonusType ? row.BonusValue : 0;

    public override List<string> GetDescriptionValues(BonusStorage bonusHelper) => [bonusHelper.GetBonusValueString(row.BonusType, row.BonusValue, true)];
}

/// <summary>A bonus for a banner at the edge of the screen.</summary>
internal sealed class BannerAdBooster(BannerAdBoosterData row) : SimpleBooster(row)
{
    protected override bool PaidByAdverts => true;

    public override void ApplyEffect()
    {
        base.ApplyEffect();
        // the loader makes the boosters before the adverts have started
        if (Advertisement.Instance.IsInitialized)
            ShowBanner();
        else
            Advertisement.Instance.OnInitialized += ShowBanner;
    }

    public override void RemoveEffect()
    {
        base.RemoveEffect();
        // Needed when the effect ends before the adverts have started, or the banner would still
        // appear later. Removing a handler that was not added does nothing.
        Advertisement.Instance.OnInitialized -= ShowBanner;
        Advertisement.Instance.HideBanner();
    }

    private static void ShowBanner()
    {
        Advertisement.Instance.LoadBannerAd();
        Advertisement.Instance.ShowBanner();
    }
}
