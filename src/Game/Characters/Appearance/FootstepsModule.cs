using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Steps that are heard while the character moves, the first at once.</summary>
internal sealed class FootstepsModule : BaseModule
{
    /// <summary>Its first sound is the footstep.</summary>
    internal SoundController? _soundController;

    internal float _stepsInterval = 0.35f;

    private MovementModule? _movement;

    /// <summary>In game time; null while it stands.</summary>
    private float? _nextStep;

    public FootstepsModule()
    {
        Hear(HandleInMovementChanged, (MovementModule it, Action<bool> h) => it.OnInMovementChanged += h, (it, h) => it.OnInMovementChanged -= h);
        Hear(Halt, (AttributesModule it, Action h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    public override void Initialize()
    {
        base.Initialize();
        _movement = Controller.GetModule<MovementModule>();
    }

    protected override void WhenInactive() => Halt();

    protected override void EachFrame()
    {
        if (Clock.Time >= _nextStep)
            TakeStep();
    }

    private void HandleInMovementChanged(bool moves)
    {
        if (moves)
            TakeStep();
        else
            Halt();
    }

    private void Halt() => _nextStep = null;

    /// <summary>A character that is pushed while it cannot move makes no steps.</summary>
    private void TakeStep()
    {
        var multiplier = _movement!.MovementSpeedMultiplier;
        if (multiplier > 0)
            _soundController?.Play(0);
        _nextStep = Clock.Time + _stepsInterval * multiplier;
    }
}
