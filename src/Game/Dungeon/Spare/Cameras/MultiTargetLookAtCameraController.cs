using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>Keeps a point, for a camera to follow, in the middle between the hero and the living enemies around him.</summary>
internal sealed class MultiTargetLookAtCameraController : Component
{
    /// <summary>The hero counts as standing this many metres ahead of his place.</summary>
    public float SoloMainTargetOffset_Mobile { get; init; }

    /// <summary>The point that is moved.</summary>
    public required SceneObject MultitargetLookAtTarget { get; init; }

    /// <summary>While it is null the point stands still.</summary>
    public SceneObject? MainTarget { get; set; }

    public BaseEnemyModule? EnemyModule { get; set; }

    public float DetectEnemyInRangeMin { get; init; }

    public float DetectEnemyInRangeMax { get; init; }

    protected override void EachFrameLate()
    {
        if (!MainTarget.Exists())
            return;
        var main = MainTarget.Position + MainTarget.Forward * SoloMainTargetOffset_Mobile;
        var bounds = new Box(main, main);
        foreach (var enemy in EnemyModule?.GetEnemiesInArea(MainTarget.Position, MainTarget.Forward, DetectEnemyInRangeMax, 360, DetectEnemyInRangeMin) ?? [])
            if (enemy.IsAlive)
                bounds = bounds.With(enemy.Object.Position);
        MultitargetLookAtTarget.Position = bounds.Centre;
    }
}
