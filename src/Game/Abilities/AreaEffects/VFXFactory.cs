using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
internal sealed class VFXFactory(SceneObjectStorage templates)
{
    /// <summary>The effect is there when the call returns; show it, then play it.</summary>
    public void CreateAsync(int vfxID, Vector3 position, Quaternion rotation, Action<BaseVFXController>? completed) => _ = templates;
}
