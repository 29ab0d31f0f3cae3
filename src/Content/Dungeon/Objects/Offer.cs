using System.Collections;
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>What a bonus in the middle of a room has to give. The heads-up display tells it to the hero who comes near.</summary>
internal sealed class Offer : Component
{
    /// <summary>Metres from which it is told, and opens for who presses the key for it.</summary>
    public const float Near = 5;

    /// <summary>The key of what one finds there.</summary>
    public required string Promise { get; init; }

    /// <summary>It glows until it has nothing left to give.</summary>
    public required SceneObject Glow { get; init; }

    /// <summary>Its window opens for whoever steps up to it.</summary>
    public required SphereCollider Reach { get; init; }

    public AltarRegion? Altar { get; init; }

    private bool _isCalled;

    public bool IsOpen => Reach.Enabled && Glow.Active;

    /// <summary>Opens it for the hero as if he had just stepped up to it, though he stands farther off or has closed it before.</summary>
    public void Call()
    {
        if (!IsOpen || _isCalled)
            return;
        _isCalled = true;
        Run(Open());
    }

    private IEnumerator Open()
    {
        const float answer = 0.1f;
        var (radius, windows) = (Reach.Radius, Workflow.Instance.DIContainer.Get<WindowManager>());
        Reach.Enabled = false;
        yield return null;
        Altar?.ForgetVisitor();
        (Reach.Radius, Reach.Enabled) = (Near, true);
        yield return After.RealSeconds(answer);
        while (windows is { FocusedWindow: not null })
            yield return null;
        (Reach.Radius, _isCalled) = (radius, false);
    }
}
