namespace Quendal.Characters;

/// <summary>Whether anything stands between a character's eyes and a point.</summary>
internal sealed class LineOfSight : Component
{
    internal Layers _obstaclesMask;

    /// <summary>The eyes; its own object when null.</summary>
    internal SceneObject? _from;

    public bool AnyObstacle(Vector3 target)
    {
        var eyes = (_from ?? Object).Position;
        return Physics.Ray(eyes, Turn.Unit(target - eyes), Vector3.Distance(eyes, target), _obstaclesMask, out _);
    }
}
