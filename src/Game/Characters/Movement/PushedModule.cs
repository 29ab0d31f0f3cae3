using System.Collections;
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Carries its character over a distance in a fixed time, overriding its own movement. A new push replaces the one under way.</summary>
internal abstract class PushedModule : BaseModule
{
    /// <summary>Seconds after which a push is over for good.</summary>
    private const float Moment = 0.1f;

    /// <summary>An edge that lies so many metres behind the end of a throw is reached as well.</summary>
    private const float OnTo = 0.9f;

    private GroundAgent? _agent;
    private Routine? _push;
    private float _lastStep = -1;

    /// <summary>Whether it carries its character, or has just let go.</summary>
    public bool IsPushed => Clock.Time - _lastStep < Moment;

    private GroundAgent Agent => _agent ??= Controller.Object.Get<GroundAgent>()!;

    /// <summary>The direction may have any length. The agent then stands until its next order.</summary>
    /// <param name="isThrown">It can go over the edge of the floor.</param>
    protected void Push(Vector3 direction, float distance, float duration, bool isThrown = true)
    {
        StopPush();
        var (way, plunge) = (Turn.Unit(direction), isThrown ? Controller.GetModule<PlungeModule>() : null);
        if (plunge?.IsBefore(way, distance + OnTo) == true)
            distance += OnTo;
        _push = Run(IE_Push(way, distance, duration, plunge));
    }

    protected void StopPush() => _push?.Stop();

    /// <summary>Called when a push has ended, but not when it was stopped.</summary>
    protected virtual void HandlePushed() { }

    /// <summary>The direction of a push by <paramref name="source"/>, or <paramref name="otherwise"/> when that is null.</summary>
    protected Vector3 WayOf(IDamageSource? source, Vector3 otherwise) => source?.WayOfPush(Controller.Object.Position) ?? otherwise;

    private IEnumerator IE_Push(Vector3 way, float distance, float duration, PlungeModule? plunge)
    {
        if (Agent.OnGround)
            Agent.IsStopped = true;
        var end = Clock.Time + duration;
        while (distance > 0)
        {
            if (plunge?.TryFall(way) == true)
                break;

            // the last step is clamped, so that a long frame does not push too far
            var left = end - Clock.Time;
            var step = left > Clock.Delta ? distance / left * Clock.Delta : distance;
            if (Agent.Enabled)
                Agent.Move(way * step);
            distance -= step;
            _lastStep = Clock.Time;
            yield return null;
        }

        HandlePushed();
    }
}
