using Quendal.Characters.Tasks;
using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>How a character moves and turns. The plain one only turns.</summary>
internal class MovementModule : BaseModule
{
    /// <summary>Degrees per second.</summary>
    internal float _rotationSpeed = 720;

    private float _movementSpeed;
    private bool _inMovement = true;

    public event Action<bool>? OnInMovementChanged;

    public SceneObject CachedTransform => Controller.Object;

    /// <summary>Reads 0 while nothing may move it. Written, it is the speed before modifiers.</summary>
    public virtual float MovementSpeed
    {
        get => _movementSpeed;
        set => _movementSpeed = value;
    }

    public float MovementSpeedMultiplier => 1;

    public virtual float RotationSpeed
    {
        get => _rotationSpeed;
        set => _rotationSpeed = value;
    }

    /// <summary>It moved during the last frame.</summary>
    public virtual bool InMovement
    {
        get => _inMovement;
        set
        {
            if (value == _inMovement)
                return;
            _inMovement = value;
            OnInMovementChanged?.Invoke(value);
        }
    }

    public virtual bool CanMove() => false;

    /// <summary>A step in that direction, each frame anew.</summary>
    public virtual void Move(Vector3 offset) { }

    public virtual void MoveTo(Vector3 position) { }

    public virtual void Stay() { }

    public virtual bool LookForward() => false;

    public virtual bool LookDirection(Vector3 direction, bool instant = false) => false;

    /// <summary>False when told to look at once at the place where it stands.</summary>
    public virtual bool LookTo(Vector3 position, bool instant = false) => false;
}
