namespace Quendal.Content;

/// <summary>Something large that tells an arena, or the room half way to it, from every other room.</summary>
/// <param name="At">Its foot, off the floor.</param>
/// <param name="Clearing">Metres around it in which nothing else grows or stands.</param>
/// <param name="Light">Painted on it and on what lies before it.</param>
internal sealed record Landmark(Func<Figure> Figure, Vector2 At, float Yaw, float Clearing, Color Light)
{
    /// <summary>The scale of its figure and of all that moves about it.</summary>
    public float Size { get; init; } = 1;

    /// <summary>Metres below the floor on which it stands: what rises out of a pit hides nobody behind it.</summary>
    public float Depth { get; init; }

    /// <summary>Whether it stands on boards where there is no ground under it.</summary>
    public bool NeedsBoards { get; init; }

    /// <summary>What moves about it: sparks, drops, wheels.</summary>
    public Func<SceneObject>? About { get; init; }

    /// <summary>Makes one that takes part in the fight. All others are a part of the room, and cannot move.</summary>
    public Func<Landmark, SceneObject>? MakeAlive { get; init; }
}
