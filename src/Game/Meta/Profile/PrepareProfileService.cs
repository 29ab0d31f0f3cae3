/*
 * Restores the account's level system from the save, registers it on its own and hands the same
 * instance to the profile service, which feeds it experience.
 */
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>Registers the profile service and, separately, its level system.</summary>
internal sealed class PrepareProfileService : PrepareService<UserProfileService>
{
    private const int MaxLevel = 99;

    protected override UserProfileService Create()
    {
        var rows = Need<GameDesignDatabase>().ProfileLevelUps[0];
        // Without a save, level and experience both start at 0.
        var levels = new LevelSystem(Saved?.Experiences ?? 0, Saved?.Level ?? 0, MaxLevel, rows, levelUpOnDemand: true);
        Register(levels, DIConstants.Player);
        return new UserProfileService(levels, Need<ProductService>());
    }
}
