using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.Meta;

internal class SimpleBooster(SimpleBoosterData row) : BaseBooster(row)
{
    public override Dictionary<BonusType, float> GetBonusMods() => new() { [row.BonusType] = row.BonusValue };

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
        Outside.Adverts.LoadBanner(BannerPosition.Bottom);
        Outside.Adverts.ShowBanner();
    }

    public override void RemoveEffect()
    {
        base.RemoveEffect();
        Outside.Adverts.HideBanner();
    }
}
