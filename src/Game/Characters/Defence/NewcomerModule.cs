using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>Whoever has just come out of the floor does not fall to a single blow: a charge that is aimed at the signs does not end a wave.</summary>
internal sealed class NewcomerModule : BaseModule, IHitableModuleAddon
{
    /// <summary>The share of its full health that one blow takes at most.</summary>
    private const float Most = 0.75f;

    private AttributesModule? _life;
    private float _left;

    /// <summary>After everything that changes the blow.</summary>
    public int Priority => int.MinValue;

    public override void Initialize()
    {
        base.Initialize();
        _life = Controller.GetModule<AttributesModule>();
    }

    /// <summary>For so many seconds it is new. They begin when the room is seen.</summary>
    public void Arrive(float seconds) => _left = seconds;

    public bool CanGetHit(Hit hit) => _left > 0 && _life is not null;

    public void GetHit(Hit hit, out float injury)
    {
        injury = 0;
        hit.damage = Math.Min(hit.damage, Most * _life!.Hits.MaxValue);
    }

    protected override void EachFrame()
    {
        if (_left > 0 && MapEventsModule.IsRoomPrepared)
            _left -= Clock.Delta;
    }
}
