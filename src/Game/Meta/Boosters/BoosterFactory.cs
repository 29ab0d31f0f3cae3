/*
 * Builds a booster from its data: the level picks the row, the row's type picks the class, and
 * identity and times are filled in afterwards.
 */
using Quendal.Data;

namespace Quendal.Meta;

internal static class BoosterFactory
{
    /// <summary>A booster of the kind that its row has. Its effect is not applied yet.</summary>
    public static BaseBooster? Create(BoosterData? data, int level, int group, DateTime activated, bool ignoreEffect = false, DateTime? expireTime = null)
    {
        if (data is null)
            return null;
        if (Create(data.Levels.ElementAtOrDefault(level)) is not { } booster)
        {
            // Also reached when the level exists but the switch below does not know its row's
            // type.
            Log.Error($"Booster {data.ID} of class {data.ClassType} has no level {level}");
            return null;
        }

        (booster.ID, booster.Level, booster.Group) = (data.ID, level, group);
        (booster.Activated, booster.IgnoreEffect) = (activated, ignoreEffect);
        // Must follow the assignment of Activated, from which the end is counted: 10:00 with a
        // Duration of 2 gives 12:00 if expireTime is null.
        booster.InitializeExpire(expireTime);
        return booster;
    }

    private static BaseBooster? Create(BoosterLevelData? row) => row switch
    {
        BannerAdBoosterData banner => new BannerAdBooster(banner),
        SimpleBoosterData simple => new SimpleBooster(simple),
        IntersticialAdBoosterData intersticial => new IntersticialAdBooster(intersticial),
        MultipleBonusesBoosterData multiple => new MultipleBonusesBooster(multiple),
        _ => null,
    };
}
