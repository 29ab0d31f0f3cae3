using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Keeps a part of the town out of sight until its place opens.</summary>
internal sealed class TownPlaceController : BaseController
{
    internal required TownPlace _place;

    /// <summary>Called at once, and again when it opens.</summary>
    internal required Action<bool> _show;

    /// <summary>Greets it when it opens before the player's eyes.</summary>
    internal Action? _greet;

    [Inject] internal TownPlaces _places = null!;

    protected override void Initialize()
    {
        Listen(Open, h => _places.Opened += h, h => _places.Opened -= h);
        _show(_places.IsOpen(_place));
    }

    private void Open()
    {
        if (!_places.News.Contains(_place))
            return;
        _show(true);
        _greet?.Invoke();
    }
}
