using System.Numerics;

namespace Quendal.Engine;

public partial class SceneObject
{
    private List<Component>? _poseFollowers;
    private Vector3 _localPosition, _localScale = Vector3.One;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _position, _scale = Vector3.One;
    private Quaternion _rotation = Quaternion.Identity;
    private bool _stale;

    /// <summary>True for nodes, whose place follows from the layout of their canvas.</summary>
    private protected bool IsNode { get; init; }

    // where it stood before the physics step that last moved it: drawing interpolates between the two
    private Vector3 _stepPosition;
    private Quaternion _stepRotation;
    private long _movedInStep = -1;

    public Vector3 LocalPosition
    {
        get
        {
            if (IsNode)
                Settle();
            return _localPosition;
        }
        set => SetLocalPose(value, _localRotation);
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set => SetLocalPose(LocalPosition, value);
    }

    public Vector3 LocalScale
    {
        get
        {
            if (IsNode)
                Settle();
            return _localScale;
        }
        set
        {
            _localScale = value;
            MarkMoved();
        }
    }

    public Vector3 Position
    {
        get
        {
            Refresh();
            return _position;
        }
        set => SetLocalPose(Parent is { } parent ? parent.ToLocal(value) : value, _localRotation);
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return _rotation;
        }
        set => SetLocalPose(LocalPosition, Parent is { } parent ? Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * value) : value);
    }

    /// <summary>Its own scale times that of all parents.</summary>
    public Vector3 Scale
    {
        get
        {
            Refresh();
            return _scale;
        }
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    /// <summary>Where it faces on the ground: 0 to 360, clockwise seen from above, 0 along +z.</summary>
    public float Yaw
    {
        get
        {
            var forward = Forward;
            var degrees = MathF.Atan2(forward.X, forward.Z) * (180 / MathF.PI);
            return degrees < 0 ? degrees + 360 : degrees;
        }
    }

    public Vector3 ToWorld(Vector3 local)
    {
        Refresh();
        return _position + Vector3.Transform(local * _scale, _rotation);
    }

    public Vector3 ToLocal(Vector3 world)
    {
        Refresh();
        var turned = Vector3.Transform(world - _position, Quaternion.Conjugate(_rotation));
        return new Vector3(Divide(turned.X, _scale.X), Divide(turned.Y, _scale.Y), Divide(turned.Z, _scale.Z));
    }

    /// <summary>Turns +z towards the point; a point it stands on changes nothing.</summary>
    public void LookAt(Vector3 point)
    {
        var direction = point - Position;
        if (!Turn.Same(direction, Vector3.Zero))
            Rotation = Turn.Along(direction);
    }

    /// <summary>Pose for drawing: between the start and the end of the physics step that moved it, elsewhere the pose itself.</summary>
    internal (Vector3 Position, Quaternion Rotation, Vector3 Scale) DrawnPose
    {
        get
        {
            if (!IsBetweenSteps)
            {
                BringUpToDate();
                return (_position, _rotation, _scale);
            }

            var (at, turn) = (_localPosition, _localRotation);
            if (_movedInStep == Clock.StepsDone)
            {
                at = Vector3.Lerp(_stepPosition, at, Clock.ShareOfNextStep);
                if (turn != _stepRotation)
                    turn = Quaternion.Slerp(_stepRotation, turn, Clock.ShareOfNextStep);
            }
            if (Parent is not { } parent)
                return (at, turn, _localScale);
            var above = parent.DrawnPose;
            return (above.Position + Vector3.Transform(at * above.Scale, above.Rotation), above.Rotation * turn, above.Scale * _localScale);
        }
    }

    /// <summary>The last physics step moved it, or something above it.</summary>
    private bool IsBetweenSteps
    {
        get
        {
            for (var (at, now) = (this, Clock.StepsDone); at is not null; at = at.Parent)
                if (at._movedInStep == now)
                    return true;
            return false;
        }
    }

    internal virtual void SetLocalPose(Vector3 at, Quaternion turn)
    {
        // an object that was not visible before is not interpolated: shots wait in their pool far from where they begin
        if (!Clock.InsideStep || !ActiveInScene)
            _movedInStep = -1;
        else if (_movedInStep != Clock.StepsDone)
            (_stepPosition, _stepRotation, _movedInStep) = (_localPosition, _localRotation, Clock.StepsDone);
        _localPosition = at;
        _localRotation = turn;
        MarkMoved();
    }

    internal virtual void SetWorldPose(Vector3 at, Quaternion turn, Vector3 size)
    {
        if (Parent is { } parent)
        {
            var above = parent.Scale;
            _localScale = new Vector3(Divide(size.X, above.X), Divide(size.Y, above.Y), Divide(size.Z, above.Z));
            SetLocalPose(parent.ToLocal(at), Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * turn));
            return;
        }
        _localScale = size;
        SetLocalPose(at, turn);
    }

    /// <summary>The pose a new object begins with; drawing does not interpolate to it.</summary>
    internal void PlaceFirst(Vector3? at, Quaternion? turn)
    {
        _stale = false;
        MarkMoved();
        if (at is { } point)
            Position = point;
        if (turn is { } direction)
            Rotation = direction;
        _movedInStep = -1;
    }

    internal virtual void ResetPose()
    {
        _localScale = Vector3.One;
        SetLocalPose(Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>A destroyed object's pose reads as the last one, whatever becomes of its parents.</summary>
    private void KeepLastPose()
    {
        var (at, turn, size) = (Position, Rotation, Scale);
        Parent = null;
        (_localPosition, _localRotation, _localScale) = (at, turn, size);
    }

    /// <summary>Where the layout puts a node; its depth stays.</summary>
    private protected void MoveTo(Vector2 at)
    {
        if (_localPosition.X == at.X && _localPosition.Y == at.Y)
            return;
        _localPosition = new Vector3(at, _localPosition.Z);
        MarkMoved();
    }

    private protected void MoveBy(Vector2 way) => MoveTo(new Vector2(_localPosition.X, _localPosition.Y) + way);

    /// <summary>The transform from its own units to its parent's, on the plane of the canvas.</summary>
    private protected Matrix3x2 ToParent
    {
        get
        {
            if (_localRotation.IsIdentity)
                return new Matrix3x2(_localScale.X, 0, 0, _localScale.Y, _localPosition.X, _localPosition.Y);
            var right = Vector3.Transform(Vector3.UnitX * _localScale.X, _localRotation);
            var up = Vector3.Transform(Vector3.UnitY * _localScale.Y, _localRotation);
            return new Matrix3x2(right.X, right.Y, up.X, up.Y, _localPosition.X, _localPosition.Y);
        }
    }

    /// <summary>The inverse of <see cref="ToParent"/> for a point; NaN where the scale is 0.</summary>
    private protected Vector2 FromParent(Vector2 point)
    {
        point -= new Vector2(_localPosition.X, _localPosition.Y);
        if (_localRotation.IsIdentity)
            return point / new Vector2(_localScale.X, _localScale.Y);
        Matrix3x2.Invert(ToParent with { M31 = 0, M32 = 0 }, out var back);
        return Vector2.Transform(point, back);
    }

    /// <summary>Brings the layout up to date that a node's pose follows from.</summary>
    internal virtual void Settle() { }

    private void Refresh()
    {
        if (IsNode)
            Settle();
        BringUpToDate();
    }

    private void MarkMoved()
    {
        // a stale object has only stale children, so the marking can stop here
        if (_stale)
            return;
        _stale = true;
        if (ChildItems is { } items)
            foreach (var child in items)
                child.MarkMoved();
        if (_poseFollowers is { } followers)
            foreach (var follower in followers)
                follower.PoseChanged();
    }

    private void BringUpToDate()
    {
        if (!_stale)
            return;
        _stale = false;
        if (Parent is not { } parent)
        {
            (_position, _rotation, _scale) = (_localPosition, _localRotation, _localScale);
            return;
        }
        parent.BringUpToDate();
        _position = parent._position + Vector3.Transform(_localPosition * parent._scale, parent._rotation);
        _rotation = parent._rotation * _localRotation;
        _scale = parent._scale * _localScale;
    }

    private static float Divide(float value, float by) => by == 0 ? 0 : value / by;
}
