using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>Dresses the hero and puts his weapons into his hands.</summary>
internal sealed class PlayerGraphicsModule : BaseModule
{
    internal required SceneObject _graphicsParent;

    public SceneObject GraphicsParent => _graphicsParent;

    /// <summary>Goes where the hero goes, without turning.</summary>
    public SceneObject? FollowedGraphicsParent { get; private set; }

    public void SetBody(SceneObject body) { }

    public void SetEquipItem(EquipLayer layer, SceneObject item) { }
}
