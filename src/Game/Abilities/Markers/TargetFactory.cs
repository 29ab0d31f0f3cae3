using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>Hands out marks for the ground. The mark is there when the call returns; an unknown number brings none.</summary>
internal sealed class TargetFactory(SceneObjectStorage templates)
{
    internal SceneObjectStorage Templates => templates;

    public void CreateAreaTargetAsync(Vector3 position, Quaternion rotation, Action<BaseAreaTarget> completed, int poolID) { }

    public void CreateProjectileTargetAsync(Vector3 position, Quaternion rotation, Action<ProjectileTarget> completed, int poolID) { }
}
