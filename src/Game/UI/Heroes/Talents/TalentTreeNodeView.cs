/*
 * Draws one talent node from its controller's properties and passes clicks back to it.
 * UpdateTalent decides visibility, both when the talent changes and when the node is about to be
 * shown.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Hides itself at a gap of the tree.</summary>
internal sealed class TalentTreeNodeView : BaseView
{
    internal required TalentThumbnailController _thumbnail;
    internal required SimpleBadgeController _badgeController;
    internal required SceneObject _lockParent;

    [Controller(localTransform: true)] internal TalentTreeNodeController _controller = null!;

    public void UI_Click() => _controller.ClickCommand();

    protected override void Initialize()
    {
        Listen(_controller.Talent, UpdateTalent);
        Bind(_controller.ShowLevelUp, show => _badgeController.ShowMark(show, ShowState.Upgrade));
        Bind(_controller.ShowLock, show => _lockParent.Active = show);
    }

    protected override void Showing() => UpdateTalent(_controller.Talent.Value);

    private void UpdateTalent(Talent? talent)
    {
        _thumbnail.SetData(talent);
        // Showing leads here too, so the state is set only when it differs: a shown node with a
        // null talent is hidden, one already hidden is left alone.
        if (IsShowed != (talent is not null))
            SetShowState(talent is not null);
    }
}
