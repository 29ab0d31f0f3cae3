using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>Lets numbers rise from whatever hurts, heals, freezes or corrupts its character.</summary>
internal sealed class InjuryModule : BaseModule
{
    internal SceneObject? _injuryTransform, _injuryCorruptionTransform;
}
