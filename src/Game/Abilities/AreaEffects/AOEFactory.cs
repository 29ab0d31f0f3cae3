using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

internal sealed class AOEFactory
{
    private const int MadeAhead = 2;

    private readonly TemplatePools<BaseAOE> _aoePools;

    public AOEFactory(SceneObjectStorage templates, SceneObject aoeParent)
    {
        _aoePools = new("AOE", templates, aoeParent)
        {
            Made = (effect, id) => effect.ReturnToPoolAction = () => ReturnToPool(effect, id),
            Refused = template => Log.Error($"AOE template {template.Name} has no BaseAOE component on its root"),
        };
        _aoePools.PrepareAll(MadeAhead);
    }

    /// <summary>Despite the name, the area effect exists when the call returns.</summary>
    public void CreateAOEAsync(AOEData aoeData, Vector3 position, Quaternion rotation, Action<BaseAOE>? completed)
    {
        if (_aoePools.Take(aoeData.EffectID, position, rotation) is { } effect)
            completed?.Invoke(effect);
    }

    public void ReturnToPool(BaseAOE aoe, int id) => _aoePools.Put(aoe, id);
}
