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

    // where it stood before the physics step that last moved it: drawing glides between the two
    private Vector3 stepPosition;
    private Quaternion stepRotation;
    private long movedInStep = -1;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set => SetLocalPose(value, localRotation);
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set => SetLocalPose(localPosition, value);
    }

    public Vector3 LocalScale
    {
        get => localScale;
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
            BringUpToDate();
            return position;
        }
        set => SetLocalPose(Parent is { } parent ? parent.ToLocal(value) : value, localRotation);
    }

    public Quaternion Rotation
    {
        get
        {
            BringUpToDate();
            return rotation;
        }
        set => SetLocalPose(localPosition, Parent is { } parent ? Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * value) : value);
    }

    /// <summary>Its own scale times that of all parents.</summary>
    public Vector3 Scale
    {
        get
        {
            BringUpToDate();
            return scale;
        }
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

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
        BringUpToDate();
        return position + Vector3.Transform(local * scale, rotation);
    }

    public Vector3 ToLocal(Vector3 world)
    {
        BringUpToDate();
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
                turn = Quaternion.Slerp(stepRotation, turn, Clock.ShareOfNextStep);
            }
            if (Parent is not { } parent)
                return (at, turn, localScale);
            var above = parent.DrawnPose;
            return (above.Position + Vector3.Transform(at * above.Scale, above.Rotation), above.Rotation * turn, above.Scale * localScale);
        }
    }

    internal void SetLocalPose(Vector3 at, Quaternion turn)
    {
        if (!Clock.InsideStep)
            movedInStep = -1;
        else if (movedInStep != Clock.StepsDone)
            (stepPosition, stepRotation, movedInStep) = (localPosition, localRotation, Clock.StepsDone);
        localPosition = at;
        localRotation = turn;
        MarkMoved();
    }

    internal void SetWorldPose(Vector3 at, Quaternion turn, Vector3 size)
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

    /// <summary>The pose a new object begins with; drawing does not glide to it.</summary>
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

    private void ResetPose()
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

    private void MarkMoved()
    {
        // whoever is stale has only stale children, and nobody below has read a pose since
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
