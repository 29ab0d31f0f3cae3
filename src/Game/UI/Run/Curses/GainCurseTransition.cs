using Quendal.Core;

namespace Quendal.UI;

/// <summary>Lets the popup fly between the middle of the screen and the slot or list entry it belongs to.</summary>
internal abstract class GainCurseTransition : BaseWindowViewTransition
{
    /// <summary>Its first move effect is what flies. Bind its end to <see cref="InvokeCallback"/>, or the popup never goes away.</summary>
    internal required Feedback _feedbackPlayer;

    internal required SceneObject _center;

    private Action? _callback;

    /// <summary>Set by whoever opens the popup; null is the middle.</summary>
    public SceneObject? Destination { get; set; }

    public override void HandleEffect(Action callback)
    {
        _callback = callback;
        if (_feedbackPlayer.Find<MoveEffect>() is { } flight)
            Aim(flight, Destination.OrNull() ?? _center);
        _feedbackPlayer.Play();
    }

    public void InvokeCallback()
    {
        var callback = _callback;
        _callback = null;
        callback?.Invoke();
    }

    protected abstract void Aim(MoveEffect flight, SceneObject place);
}

internal sealed class OpenGainCurseViewTransition : GainCurseTransition
{
    protected override void Aim(MoveEffect flight, SceneObject place) => (flight.Start, flight.Destination) = (place, _center);
}

internal sealed class CloseGainCurseViewTransition : GainCurseTransition
{
    protected override void Aim(MoveEffect flight, SceneObject place) => (flight.Start, flight.Destination) = (_center, place);
}
