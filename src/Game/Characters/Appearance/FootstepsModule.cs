using System.Collections;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Steps that are heard while the character moves, the first at once.</summary>
internal sealed class FootstepsModule : BaseModule
{
    /// <summary>Its first sound is the footstep.</summary>
    internal SoundController? _soundController;

    internal float _stepsInterval = 0.35f;

    private MovementModule? _movement;
    private AttributesModule? _attributes;
    private Routine? _stepsRoutine;

    public override void Initialize()
    {
        base.Initialize();
        _movement = Controller.GetModule<MovementModule>();
        _movement?.OnInMovementChanged += HandleInMovementChanged;
        _attributes = Controller.GetModule<AttributesModule>();
        _attributes?.OnDeath += StopRoutines;
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _movement?.OnInMovementChanged -= HandleInMovementChanged;
        _attributes?.OnDeath -= StopRoutines;
    }

    private void HandleInMovementChanged(bool moves)
    {
        _stepsRoutine?.Stop();
        if (moves)
            _stepsRoutine = Run(IE_Steps(_movement!));
    }

    /// <summary>A character that is pushed while it cannot move makes no steps.</summary>
    private IEnumerator IE_Steps(MovementModule movement)
    {
        while (true)
        {
            if (movement.MovementSpeedMultiplier > 0)
                _soundController?.Play(0);
            yield return After.Seconds(_stepsInterval * movement.MovementSpeedMultiplier);
        }
    }
}
