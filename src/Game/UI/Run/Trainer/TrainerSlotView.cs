/*
 * Binds one card's icon, texts and level to its controller, and hands the description to a
 * delegate instead of a label of its own.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class TrainerSlotView : BaseView
{
    internal required Image _icon;
    internal required Label _name, _level;
    internal required SceneObject _levelParent;
    internal required Action<string> _describe;

    /// <summary>Colours the card, with true for a power-up and false for healing.</summary>
    internal Action<bool>? _useColors;

    [Controller(localTransform: true)] internal TrainerSlotController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Sprite, sprite => _icon.Sprite = sprite);
        Bind(_controller.Name, name => _name.Text = name);
        Bind(_controller.Description, _describe);
        // Levels count from 0, so level 0 reads as 1.
        Bind(_controller.Level, level => _level.Text = TextFormat.Number(level + 1));
        // One flag decides both: the healing card has no level and other colours.
        Bind(_controller.ShowLevel, show =>
        {
            _levelParent.Active = show;
            _useColors?.Invoke(show);
        });
    }
}
