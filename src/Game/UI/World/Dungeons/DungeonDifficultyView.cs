/*
 * Paints one difficulty card from the values of its controller. The texts, pictures, parents and
 * the paint callback are all optional, and a missing one is skipped, so differently built cards
 * can share this view.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class DungeonDifficultyView : BaseView
{
    internal LocalizeText? _name, _description;

    /// <summary>The requirement, with the parameters "level" and "previous"; shown while the difficulty is locked.</summary>
    internal LocalizeText? _level;

    internal Image? _icon, _thumbnail;
    internal SceneObject? _selectedParent, _lockParent;
    internal Action<bool>? _paintLocked;

    [Controller(localTransform: true)] internal DungeonDifficultyController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Name, key => _name?.LocID = key);
        Bind(_controller.Description, key => _description?.LocID = key);
        Bind(_controller.Icon, picture => _icon?.Sprite = picture);
        Bind(_controller.Thumbnail, picture => _thumbnail?.Sprite = picture);
        // Levels are counted from 0, so a required level of 9 is written as 10.
        Bind(_controller.RequiredLevel, level => _level?.SetParam("level", TextFormat.Number(level + 1)));
        // This value is a text key and not a finished text, hence the translation flag that the
        // number above goes without.
        Bind(_controller.PreviousName, key => _level?.SetParam("previous", key, translation: true));
        Bind(_controller.Locked, locked =>
        {
            _lockParent?.Active = locked;
            _paintLocked?.Invoke(locked);
            _level?.Object.Active = locked;
        });
        Bind(_controller.Selected, selected => _selectedParent?.Active = selected);
    }
}
