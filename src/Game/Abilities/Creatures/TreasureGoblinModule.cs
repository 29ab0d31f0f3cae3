using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>Showers coins while it is hit, and vanishes through a portal when its time is up.</summary>
internal sealed class TreasureGoblinModule : BaseModule, IMovementBlocker
{
    internal Template? _treatureGoblinPortal, _treatureGoblinSpawnEffect;
    internal float _coinsDropIntervalLimit = 0.1f, _gemsDropIntervalLimit = 1, _duratrionMin = 6, _durationMax = 12;
    internal int _breakLeavingMaxCount = 3;

    public int CoinsMin { get; set; } = 5;
    public int CoinsMax { get; set; } = 20;

    public bool CanMove => true;
}
