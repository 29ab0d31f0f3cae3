using System.Numerics;

namespace Quendal.Engine;

public partial class SceneObject
{
    private List<Component>? poseFollowers;
    private Vector3 localPosition, localScale = Vector3.One;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 position, scale = Vector3.One;
    private Quaternion rotation = Quaternion.Identity;
    private bool stale;

    /// <summary>True for nodes, whose place follows from the layout of their canvas.</summary>
    private protected bool IsNode { get; init; }

    // where it stood before the physics step that last moved it: drawing interpolates between the two
    private Vector3 stepPosition;
    private Quaternion stepRotation;
    private long movedInStep = -1;

    public Vector3 LocalPosition
    {
        get
        {
            if (IsNode)
                Settle();
            return localPosition;
        }
        set => SetLocalPose(value, localRotation);
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set => SetLocalPose(LocalPosition, value);
    }

    public Vector3 LocalScale
    {
        get
        {
            if (IsNode)
                Settle();
            return localScale;
        }
        set
        {
            localScale = value;
            MarkMoved();
        }
    }

    public Vector3 Position
    {
        get
        {
            Refresh();
            return position;
        }
        set => SetLocalPose(Parent is { } parent ? parent.ToLocal(value) : value, localRotation);
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return rotation;
        }
        set => SetLocalPose(LocalPosition, Parent is { } parent ? Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * value) : value);
    }

    /// <summary>Its own scale times that of all parents.</summary>
    public Vector3 Scale
    {
        get
        {
            Refresh();
            return scale;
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
        return position + Vector3.Transform(local * scale, rotation);
    }

    public Vector3 ToLocal(Vector3 world)
    {
        Refresh();
        var turned = Vector3.Transform(world - position, Quaternion.Conjugate(rotation));
        return new Vector3(Divide(turned.X, scale.X), Divide(turned.Y, scale.Y), Divide(turned.Z, scale.Z));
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
            var (at, turn) = (localPosition, localRotation);
            if (movedInStep >= 0 && movedInStep == Clock.StepsDone)
            {
                at = Vector3.Lerp(stepPosition, at, Clock.ShareOfNextStep);
                if (turn != stepRotation)
                    turn = Quaternion.Slerp(stepRotation, turn, Clock.ShareOfNextStep);
            }
            if (Parent is not { } parent)
                return (at, turn, localScale);
            var above = parent.DrawnPose;
            return (above.Position + Vector3.Transform(at * above.Scale, above.Rotation), above.Rotation * turn, above.Scale * localScale);
        }
    }

    internal virtual void SetLocalPose(Vector3 at, Quaternion turn)
    {
        // an object that was not visible before is not interpolated: shots wait in their pool far from where they begin
        if (!Clock.InsideStep || !ActiveInScene)
            movedInStep = -1;
        else if (movedInStep != Clock.StepsDone)
            (stepPosition, stepRotation, movedInStep) = (localPosition, localRotation, Clock.StepsDone);
        localPosition = at;
        localRotation = turn;
        MarkMoved();
    }

    internal virtual void SetWorldPose(Vector3 at, Quaternion turn, Vector3 size)
    {
        if (Parent is { } parent)
        {
            var above = parent.Scale;
            localScale = new Vector3(Divide(size.X, above.X), Divide(size.Y, above.Y), Divide(size.Z, above.Z));
            SetLocalPose(parent.ToLocal(at), Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * turn));
            return;
        }
        localScale = size;
        SetLocalPose(at, turn);
    }

    /// <summary>The pose a new object begins with; drawing does not interpolate to it.</summary>
    internal void PlaceFirst(Vector3? at, Quaternion? turn)
    {
        stale = false;
        MarkMoved();
        if (at is { } point)
            Position = point;
        if (turn is { } direction)
            Rotation = direction;
        movedInStep = -1;
    }

    internal virtual void ResetPose()
    {
        localScale = Vector3.One;
        SetLocalPose(Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>A destroyed object's pose reads as the last one, whatever becomes of its parents.</summary>
    private void KeepLastPose()
    {
        var (at, turn, size) = (Position, Rotation, Scale);
        Parent = null;
        (localPosition, localRotation, localScale) = (at, turn, size);
    }

    /// <summary>Where the layout puts a node; its depth stays.</summary>
    private protected void MoveTo(Vector2 at)
    {
        if (localPosition.X == at.X && localPosition.Y == at.Y)
            return;
        localPosition = new Vector3(at, localPosition.Z);
        MarkMoved();
    }

    private protected void MoveBy(Vector2 way) => MoveTo(new Vector2(localPosition.X, localPosition.Y) + way);

    /// <summary>The transform from its own units to its parent's, on the plane of the canvas.</summary>
    private protected Matrix3x2 ToParent
    {
        get
        {
            if (localRotation.IsIdentity)
                return new Matrix3x2(localScale.X, 0, 0, localScale.Y, localPosition.X, localPosition.Y);
            var right = Vector3.Transform(Vector3.UnitX * localScale.X, localRotation);
            var up = Vector3.Transform(Vector3.UnitY * localScale.Y, localRotation);
            return new Matrix3x2(right.X, right.Y, up.X, up.Y, localPosition.X, localPosition.Y);
        }
    }

    /// <summary>The inverse of <see cref="ToParent"/> for a point; NaN where the scale is 0.</summary>
    private protected Vector2 FromParent(Vector2 point)
    {
        point -= new Vector2(localPosition.X, localPosition.Y);
        if (localRotation.IsIdentity)
            return point / new Vector2(localScale.X, localScale.Y);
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
        if (stale)
            return;
        stale = true;
        if (ChildItems is { } items)
            foreach (var child in items)
                child.MarkMoved();
        if (poseFollowers is { } followers)
            foreach (var follower in followers)
                follower.PoseChanged();
    }

    private void BringUpToDate()
    {
        if (!stale)
            return;
        stale = false;
        if (Parent is not { } parent)
        {
            (position, rotation, scale) = (localPosition, localRotation, localScale);
            return;
        }
        parent.BringUpToDate();
        position = parent.position + Vector3.Transform(localPosition * parent.scale, parent.rotation);
        rotation = parent.rotation * localRotation;
        scale = parent.scale * localScale;
    }

    private static float Divide(float value, float by) => by == 0 ? 0 : value / by;
}
