/*
 * Publishes the price and the remaining count, both worked out from RerollUseCount, and replaces
 * the altar's cards on a reroll. Reroll either draws at once or hands the draw to AfterAdvert;
 * both ways lead to DrawAnew, which raises the count and publishes again.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Makes an altar draw its cards anew, for an advert. A player with the banner booster gets one free reroll in each run.</summary>
internal sealed class UpgradeAltarRerollController() : BaseRerollController(AdPlacement.AltarPowerupReset)
{
    private const int Rerolls = 3, RerollsOfSurvivor = 5;

    [Inject] internal PowerUpModule? _powerUpModule;
    [Inject] internal AttributeAltarService? _altarService;
    [Inject] internal BoosterService? _boosterService;
    [Inject] internal MapDataModule? _mapDataModule;
    [Inject(DIConstants.Player)] internal BonusesModule? _bonusesModule;
    [Controller(Windows.AttributeAltar)] internal AltarController? _altar;

    private bool IsSurvivor => _mapDataModule is { CurrentDungeon.Survivor: true };

    private int Allowed => IsSurvivor
        ? RerollsOfSurvivor + Bonus(BonusType.SurvivorAltarResetCountIncrement)
        : Rerolls + Bonus(BonusType.AltarResetCountIncrement);

    /// <summary>
    /// A survivor dungeon gives no free reroll, even with the booster applied.
    /// </summary>
    private int FreeCount => !IsSurvivor && _boosterService?.GetBooster(BoosterService.BANNER_AD_BOOSTER_ID) is { IsEffectApplied: true } ? 1 : 0;

    private bool CanReroll => _powerUpModule is { } powerUps && powerUps.RerollUseCount < Allowed && World.First<AltarTutorialData>() is null;

    public override void Refresh()
    {
        var used = _powerUpModule?.RerollUseCount ?? 0;
        // With the booster, 0 used is below 1 and costs nothing; from 1 used on, the price is an
        // advert.
        Publish(CanReroll, Allowed - used, Allowed, used < FreeCount ? PaymentType.Free : PaymentType.Ad);
    }

    public override void Reroll()
    {
        if (!CanReroll)
            return;
        if (Price.Value.PaymentType == PaymentType.Free)
            DrawAnew();
        else
            AfterAdvert(DrawAnew);
    }

    private void DrawAnew()
    {
        _altar?.SetPowerups(_altarService!.DrawOthers(_powerUpModule!, _altar.Powerups.Value));
        _powerUpModule!.RerollUseCount++;
        // Reroll goes by the published price, so without this a free one would stay free.
        Refresh();
    }

    /// <summary>
    /// The cast drops fractions: a bonus of 1.9 adds 1.
    /// </summary>
    private int Bonus(BonusType type) => (int)(_bonusesModule?.GetBonusValue(type) ?? 0);
}
