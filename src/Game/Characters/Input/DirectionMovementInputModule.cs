using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Follows the strongest of several sticks and keys.</summary>
internal sealed class DirectionMovementInputModule : MovementInputModule
{
    /// <summary>Among equally strong inputs the first wins.</summary>
    internal List<IDirectionInput> _inputBehaviours = [];

    private bool _inputChanged;

    /// <summary>The steering direction on the ground plane.</summary>
    public Vector3 Direction { get; private set; }

    public float Intensity { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        foreach (var input in _inputBehaviours)
            Listen(input, HandleInputChanged, (it, h) => it.OnInputChanged += h, (it, h) => it.OnInputChanged -= h);
    }

    protected override void EachFrame()
    {
        if (!_inputChanged)
            return;
        _inputChanged = false;
        (Direction, Intensity) = (default, 0);
        foreach (var input in _inputBehaviours)
            if (input.Intensity > Intensity)
                (Direction, Intensity) = (new Vector3(input.Direction.X, 0, input.Direction.Y), input.Intensity);
        _movement?.LookDirection(Direction);
        _movement?.Move(Direction);
    }

    private void HandleInputChanged() => _inputChanged = true;
}
