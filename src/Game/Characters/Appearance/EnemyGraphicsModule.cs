using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>Dresses a creature in the body that its factory loaded.</summary>
internal sealed class EnemyGraphicsModule : BaseModule
{
    internal required SceneObject _graphicsParent;
    internal SceneObject? _shadow;

    public SceneObject GraphicsParent => _graphicsParent;

    public SceneObject? Body { get; private set; }

    /// <summary>What the body holds, if it is tagged so.</summary>
    public SceneObject? Weapon { get; set; }

    public SceneObject? Shiled { get; set; }

    public void SetBody(SceneObject? body) => Body = body;
}
