using Quendal.Core;

namespace Quendal.Dungeon;

// unfinished
/// <summary>A thing in a room, made of modules.</summary>
internal abstract class MapObject : Component
{
    private ModulesController? _modulesController;

    public SceneObject CachedTransform => Object;

    public ModulesController? Controller => _modulesController ??= Object.Get<ModulesController>();
}
