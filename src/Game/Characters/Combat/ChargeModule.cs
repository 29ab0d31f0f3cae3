/*
 * Moves its owner in a straight line at constant speed and passes what the trigger meets to the
 * caller's callback. Charge starts the routine IE_Dash, which takes one step a frame, while
 * WhenEntered reports through _onHit. A hit does not end the dash. Initialize has to come first,
 * since it finds the trigger and the module that tells of death.
 */
using System.Collections;
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>A dash that reports everything it runs into. Its trigger sphere is on the same object and is enabled only during the dash.</summary>
internal sealed class ChargeModule : BaseModule
{
    internal List<string> _validTargetTags = [];

    /// <summary>Rises behind the runner.</summary>
    internal Particles? _dust;

    private AttributesModule? _attributesModule;
    private MovementModule? _movementModule;
    private SphereCollider? _trigger;
    private Action<IHitable>? _onHit;
    private Routine? _dash;

    public bool IsRushing => _dash is { IsRunning: true };

    public override void Initialize()
    {
        base.Initialize();
        _attributesModule = Controller.GetModule<AttributesModule>();
        _movementModule = Controller.GetModule<MovementModule>();
        _trigger = Object.Get<SphereCollider>();
    }

    /// <summary>A new dash replaces the running one. The edge of the ground ends it early, and so does death.</summary>
    public void Charge(Vector3 direction, float distance, float width, float duration, Action<IHitable> onHit)
    {
        _dash?.Stop();
        _onHit = onHit;
        _dash = Run(IE_Dash(Turn.Unit(direction), distance / duration, width, duration));
    }

    public void Halt()
    {
        // Stopping the routine keeps it from reaching its own End, so End is called here.
        if (!IsRushing)
            return;
        _dash?.Stop();
        End();
    }

    protected override void WhenEntered(Collider collider)
    {
        // With no tags listed nothing is reported, nor once End has cleared the callback.
        if (_onHit is { } report && _validTargetTags.Contains(collider.Object.Tag) && collider.Object.Get<IHitable>() is { } target)
            report(target);
    }

    private IEnumerator IE_Dash(Vector3 direction, float speed, float width, float duration)
    {
        var end = Clock.Time + duration;
        var agent = Controller.Object.Get<GroundAgent>()!;
        agent.IsStopped = true;
        _movementModule?.LookDirection(direction);
        if (_trigger is not null)
            (_trigger.Radius, _trigger.Enabled) = (width / 2, true);
        _dust?.Play();

        // Without an attributes module the runner counts as alive.
        while (Clock.Time <= end && _attributesModule is not { IsAlive: false })
        {
            // While the agent is disabled he stays put, but the time runs on, so the dash gets
            // shorter.
            if (agent.Enabled)
            {
                var step = direction * (speed * Clock.Delta);
                // Ground must lie within half a step of the next place: distance 5 in 0.5 seconds
                // is speed 10, so a frame of 0.02 seconds steps 0.2 and tolerates 0.1.
                if (!Ground.Nearest(agent.Object.Position + step, step.Length() / 2, out _) || !agent.Fits(step))
                    break;
                agent.Move(step);
            }

            yield return null;
        }

        End();
    }

    private void End()
    {
        _dust?.Stop();
        _trigger?.Enabled = false;
        _onHit = null;
    }
}
