using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.Dungeon;

/// <summary>Decides whether an advert comes between two rooms: never early in a run, never soon after the last one, never for beginners.</summary>
internal sealed class RoomAdverts(MapDataModule map, DIContainer scene)
{
    private const int FirstRooms = 6, RoomsBetween = 3, FirstRequiredDungeon = 1;

    /// <summary>Shows an interstitial advert if one is due, and ends when none is on the screen any more.</summary>
    public IEnumerator IE_HandleIntersticialAds()
    {
        if (scene.Get<IIntersticialAds>() is not { } adverts || !IsTime())
            yield break;
        if (!adverts.IsIntersticialAdsReady)
        {
            adverts.LoadIntersticialAds();
            yield break;
        }

        map.AdsShowed();
        var isOnScreen = true;
        adverts.ShowIntersticialAds(End, End, End, null);
        while (isOnScreen)
            yield return null;

        void End() => isOnScreen = false;
    }

    private bool IsTime()
    {
        var config = scene.Get<QuendalRemoteConfig>()?.Ads.Value;
        if (scene.Get<NoAdsService>() is { DisabledIntersticial.Value: true } || config is { IntersticialAdsEnabled: false })
            return false;

        // whoever has the booster that adverts pay for, and switched it off, sees none
        if (config is not null && scene.Get<BoosterService>()?.GetBooster(BoosterService.INTERSTICIAL_AD_BOOSTER_ID) is { IsEffectApplied: false })
            return false;
        if (map.VisitedRoomsCountInSession < FirstRooms || map.AdsShowedInRoomIndex + RoomsBetween >= map.CurrentRoomIndex)
            return false;
        if (config is { IntersticialAdsOnlyAfterBossRoom: true } && !map.CanShowAdsAfterBoos)
            return false;
        return scene.Get<DungeonService>()?.IsFinished(config?.RequiredAdsBoosterDungeonID ?? FirstRequiredDungeon, 0) != false;
    }
}
