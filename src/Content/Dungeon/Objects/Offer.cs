using System.Collections;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>What an altar, a chest or the like has to give. The heads-up display tells it to the hero who comes near.</summary>
internal sealed class Offer : Component
{
    /// <summary>Metres from which it is told, and opens for who presses the key for it.</summary>
    public const float Near = 5;

    /// <summary>The key of what one finds there.</summary>
    public required string Promise { get; set; }

    /// <summary>It glows until it has nothing left to give.</summary>
    public required SceneObject Glow { get; init; }

    /// <summary>Its window opens for whoever steps up to it. A chest has none: the hero opens it as he stands there.</summary>
    public SphereCollider? Reach { get; init; }

    /// <summary>The player asks for it: whoever is found in its reach next means it.</summary>
    public Action? Called { get; init; }

    private bool _isCalled;

    public bool IsOpen => Reach is not { Enabled: false } && Glow.Active;

    /// <summary>Opens it for the hero as if he had just stepped up to it, though he stands farther off or has closed it before.</summary>
    public void Call()
    {
        if (!IsOpen || _isCalled || Reach is null)
            return;
        _isCalled = true;
        Run(Open(Reach));
    }

    private IEnumerator Open(SphereCollider reach)
    {
        const float answer = 0.1f;
        var (radius, windows) = (reach.Radius, Workflow.Instance.DIContainer.Get<WindowManager>());
        reach.Enabled = false;
        yield return null;
        Called?.Invoke();
        (reach.Radius, reach.Enabled) = (Near, true);
        yield return After.RealSeconds(answer);
        while (windows is { FocusedWindow: not null })
            yield return null;
        (reach.Radius, _isCalled) = (radius, false);
    }
}
