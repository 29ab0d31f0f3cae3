using Quendal.Data;

namespace Quendal.Meta;

internal sealed class PreparePlayerPerksService : PrepareService<PlayerPerksService>
{
    protected override PlayerPerksService Create()
    {
        var perks = Need<GameDesignDatabase>().PlayerPerks.Values
            .OrderBy(data => data.Order)
            .Select(data => new Perk(data, Saved?.PlayerPerkLevels.GetValueOrDefault(data.ID, -1) ?? -1));
        return new PlayerPerksService([.. perks], Need<ProductService>(), Need<UserProfileService>().LevelSystem);
    }
}
