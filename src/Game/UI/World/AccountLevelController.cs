/*
 * Publishes the stored player level plus one, and follows OnLevelUp until Deinitialize
 * unsubscribes.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The account's level as players count it.</summary>
internal sealed class AccountLevelController : IntValueController
{
    [Inject(DIConstants.Player)] internal LevelSystem _levelSystem = null!;

    protected override void Initialize()
    {
        _levelSystem.OnLevelUp += Follow;
        // The event tells only of later changes, so the current level is read here; a stored 0
        // shows as 1.
        Value.Value = _levelSystem.CurrentLevel + 1;
    }

    protected override void Deinitialize() => _levelSystem.OnLevelUp -= Follow;

    private void Follow(int level, List<ProductStack> rewards) => Value.Value = level + 1;
}
