/*
 * Saves at each showing and words the question by whether the save has reached the disk.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class QuitAppView : BaseView
{
    internal required LocalizeText _progress;

    [Controller(localTransform: true)] internal QuitAppController _controller = null!;

    /// <summary>
    /// A slow disk first gives false, which can still turn true.
    /// </summary>
    protected override void Initialize() => Bind(_controller.IsSaved, isSaved => _progress.LocID = isSaved switch
    {
        true => "ui/quit_text",
        false => "ui/quit_unsaved",
        null => "",
    });

    protected override void Showing() => _controller.Save();
}
