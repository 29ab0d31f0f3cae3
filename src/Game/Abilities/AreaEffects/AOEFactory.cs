using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

internal sealed class AOEFactory
{
    private const int MadeAhead = 8;

    private readonly TemplatePools<BaseAOE> _aoePools;
    private readonly List<BaseAOE> _shown = [];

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
        if (_aoePools.Take(aoeData.EffectID, position, rotation) is not { } effect)
            return;
        _shown.Add(effect);
        completed?.Invoke(effect);
    }

    /// <summary>Only seen and heard: it strikes nobody.</summary>
    /// <param name="seconds">For which it is on its way.</param>
    public void Show(int effectID, float range, Vector3 position, float seconds = 0)
    {
        var look = new AOEData { EffectID = effectID, Range = range, ChannellingTime = seconds };
        CreateAOEAsync(look, position, Quaternion.Identity, area =>
        {
            (area.Hitter, area.Owner) = (null, null);
            area.ApplyAOE(look);
        });
    }

    public void Prepare(int effectID, int count) => _aoePools.BuildAhead(effectID, count);

    public void ReturnToPool(BaseAOE aoe, int id)
    {
        _shown.Remove(aoe);
        _aoePools.Put(aoe, id);
    }

    /// <summary>Whether a blow of that kind is announced so near to a place, and has not fallen yet.</summary>
    public bool IsAnnounced<THitter>(Vector3 place, float range)
    {
        foreach (var area in _shown)
            if (area is { IsComing: true, Hitter: THitter } && Vector3.DistanceSquared(area.Object.Position, place) < range * range)
                return true;
        return false;
    }
}
