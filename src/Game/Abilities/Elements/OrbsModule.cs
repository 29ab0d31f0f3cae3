using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>Circles the hero with pairs of orbs.</summary>
internal sealed class OrbsModule : BaseModule
{
    internal float _orbitRadius, _angularSpeed;
    internal SceneObject? _rotator, _orbsParent;
    internal List<OrbData> _orbs = [];
}

internal sealed record OrbData(BonusType OrbType, ITemplate<BaseOrb> Template);
