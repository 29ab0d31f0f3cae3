/*
 * Passes the current difficulty's info on to a card controller, whose SetData ignores null and
 * keeps the former row.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class CurrentDungeonDifficultyView : BaseView
{
    internal required DungeonDifficultyController _difficultyController;

    [Controller] internal CurrentDungeonDifficultyController _controller = null!;

    protected override void Initialize() => Bind(_controller.DifficultyInfo, _difficultyController.SetData);
}
