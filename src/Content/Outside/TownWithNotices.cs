using System.Collections;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// The town is built with the notices or without them. Once the player has put them up or taken them down, and has closed his windows, it is built anew.
/// </summary>
internal sealed class TownWithNotices : BaseController
{
    /// <summary>Leads to the town.</summary>
    internal required LoadScene _again;

    [Inject] internal WindowManager _windowManager = null!;

    private readonly bool _hasThem = GuildNotices.AreOn;
    private bool _isLeaving;

    protected override void Initialize() => Listen(Follow, h => _windowManager.OnClosed += h, h => _windowManager.OnClosed -= h);

    private void Follow(WindowView closed) => Run(IE_Follow());

    /// <summary>Another window may open in the place of the closed one.</summary>
    private IEnumerator IE_Follow()
    {
        yield return null;
        if (GuildNotices.AreOn == _hasThem || _windowManager.FocusedWindow is not null || _isLeaving)
            yield break;
        _isLeaving = true;
        _again.Load();
    }
}
