using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

// unfinished
internal sealed class AOEFactory(SceneObjectStorage templates, SceneObject aoeParent)
{
    /// <summary>The effect is there when the call returns.</summary>
    public void CreateAOEAsync(AOEData aoeData, Vector3 position, Quaternion rotation, Action<BaseAOE>? completed) => _ = (templates, aoeParent);

    public void ReturnToPool(BaseAOE aoe, int id) { }
}
