using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>Shows what a creature's shield still holds.</summary>
internal sealed class ShieldBarModule : BaseModule
{
    internal Template? _hpBarTemplate;
    internal SceneObject? _hpBarPositionParent;

    public void Activate() { }

    public void Deactivate() { }
}
