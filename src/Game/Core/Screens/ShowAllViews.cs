using System.Collections;

namespace Quendal.Core;

/// <summary>Shows every view whose content is authored as visible, so that it writes its state for the first time.</summary>
internal sealed class ShowAllViews : BaseWorkflowComponent
{
    internal List<BaseView> _ignored = [];

    public override IEnumerator IE_Execute()
    {
        foreach (var view in SceneScreens.All<BaseView>())
            if (view.IsShowed && !_ignored.Contains(view))
                view.Show();
        yield break;
    }
}
