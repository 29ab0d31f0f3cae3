using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Somebody in the town tells one thing, and a press goes on.</summary>
internal sealed class TaleController : BaseController
{
    [Inject] internal WindowManager _windowManager = null!;

    /// <summary>Null until something is told.</summary>
    public ObservableProperty<TownTale?> Tale { get; } = new();

    public void Tell(TownTale tale)
    {
        Tale.Value = tale;
        _windowManager.Open(MainMenuWindows.Tale);
    }
}
