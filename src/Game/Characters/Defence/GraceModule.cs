using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>However many strike at once, the hero has the time to see it and to get away.</summary>
internal sealed class GraceModule : BaseModule, IHitableModuleAddon
{
    /// <summary>The share of the full health that one second takes at most, by difficulty; the last one also stands for those above.</summary>
    internal required float[] _mostInASecond;

    [Inject] internal AdventureService? _adventureService;

    private readonly DamageLimit _limit = new(1);
    private AttributesModule? _attributes;

    /// <summary>After armour and shields: only what they leave counts.</summary>
    public int Priority => int.MinValue;

    public override void Initialize()
    {
        base.Initialize();
        _attributes = Controller.GetModule<AttributesModule>();
    }

    public bool CanGetHit(Hit hit) => _attributes is not null;

    public void GetHit(Hit hit, out float injury)
    {
        injury = 0;
        var difficulty = Math.Min(_adventureService?.Data?.Difficulty ?? 0, _mostInASecond.Length - 1);
        hit.damage = _limit.Take(hit.damage, _attributes!.Hits.MaxValue * _mostInASecond[difficulty]);
    }
}
