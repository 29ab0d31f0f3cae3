/*
 * Supplies the profile service's level system to the inherited bar logic, which does the listening
 * and refreshing.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The account's level.</summary>
internal sealed class UserProfileLevelAndXPBarController : LevelAndXPBarController
{
    [Inject] internal UserProfileService _userProfileService = null!;

    protected override LevelSystem LevelSystem => _userProfileService.LevelSystem;
}
