using Quendal.Core;

namespace Quendal.UI;

internal sealed class TalentThumbnailView : BaseView
{
    internal required Image _icon;

    /// <summary>Greys the picture, or gives it its colours back.</summary>
    internal required Action<bool> _inactive;

    /// <summary>Marks a talent that serves all heroes.</summary>
    internal required Action<bool> _allHeroBorder;

    /// <summary>With the parameters "current" and "max".</summary>
    internal LocalizeText? _levels;

    /// <summary>Called with whether every rank is learnt.</summary>
    internal Action<bool>? _complete;

    [Controller(localTransform: true)] internal TalentThumbnailController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Icon, picture => _icon.Sprite = picture);
        Bind(_controller.Level, _ => UpdateLevels());
        Bind(_controller.MaxLevel, _ => UpdateLevels());
        Bind(_controller.AllHeroes, _allHeroBorder);
        Bind(_controller.Inactive, _inactive);
    }

    private void UpdateLevels()
    {
        var (level, highest) = (_controller.Level.Value, _controller.MaxLevel.Value);
        _levels?.SetParam("current", TextFormat.Number(level + 1));
        _levels?.SetParam("max", TextFormat.Number(highest + 1));
        _complete?.Invoke(level >= highest);
    }
}
