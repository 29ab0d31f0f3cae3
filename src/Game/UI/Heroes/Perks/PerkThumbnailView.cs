/*
 * Draws a perk's thumbnail from its controller's values. Rank and highest rank arrive separately,
 * so a change of either one rewrites both numbers and the progress through UpdateLevels.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class PerkThumbnailView : BaseView
{
    internal required Image _icon;

    /// <summary>Greys the picture, or gives it its colours back.</summary>
    internal required Action<bool> _inactive;

    /// <summary>With the parameters "current" and "max".</summary>
    internal LocalizeText? _levels;

    /// <summary>Called with the share of the ranks that is owned.</summary>
    internal Action<float>? _progress;

    internal BaseBadgeController? _badge;
    internal SceneObject? _lock;

    [Controller(localTransform: true)] internal PerkThumbnailController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Icon, picture => _icon.Sprite = picture);
        Bind(_controller.Level, _ => UpdateLevels());
        Bind(_controller.MaxLevel, _ => UpdateLevels());
        Bind(_controller.Inactive, _inactive);
        Bind(_controller.ShowUpgrade, show => _badge?.ShowMark(show, ShowState.Upgrade));
        Bind(_controller.ShowLock, show => _lock?.Active = show);
    }

    private void UpdateLevels()
    {
        // Both count from 0, so one is added: Level 1 of MaxLevel 4 gives 2 of 5 and a progress of
        // 0.4, while an unowned perk at -1 gives 0.
        var (owned, ranks) = (_controller.Level.Value + 1, _controller.MaxLevel.Value + 1);
        _levels?.SetParam("current", TextFormat.Number(owned));
        _levels?.SetParam("max", TextFormat.Number(ranks));
        // Without the cast, integer division would drop the fraction and give 0 for each partly
        // owned perk.
        _progress?.Invoke((float)owned / ranks);
    }
}
