/*
 * Shows the new version's number, opens the store on request and tells the controller when the
 * popup hides.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class AppUpdateInfoView : BaseView
{
    /// <summary>With the parameter "version".</summary>
    internal required LocalizeText _info;

    [Controller] internal AppUpdateInfoController _controller = null!;

    public static void UI_Update() => AppUpdateInfoController.OpenStore();

    public override void Hide()
    {
        base.Hide();
        // The controller clears its callback before running it, so a second Hide runs nothing.
        _controller.HandleClosed();
    }

    protected override void Initialize() => Bind(_controller.Version, version => _info.SetParam("version", $"{version}"));
}
