using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>The boosters that a difficulty puts on a run; the map starts and ends them with itself.</summary>
internal sealed class AdventureBoosterService(Dictionary<int, BoosterData> boostersData) : ActiveBoosterList
{
    public bool IsActive(int boosterID) => ActiveBoosters.Value.Exists(booster => booster.ID == boosterID && booster.IsEffectApplied);

    public void ActivateBooster(int boosterID, int level)
    {
        if (BoosterFactory.Create(boostersData.GetValueOrDefault(boosterID), level, group: -1, Clock.UtcNow) is { } booster)
        {
            booster.TryToApplyEffect();
            Append(booster);
        }

        SaveSystem.Save();
    }

    public void DeactivateAllBoosters()
    {
        for (var i = ActiveBoosters.Value.Count - 1; i >= 0; i--)
            DeactivateBooster(ActiveBoosters.Value[i]);
    }
}
