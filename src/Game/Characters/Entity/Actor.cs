using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Whoever can own weapons, shots and effects: a fighter, or the map itself.</summary>
internal abstract class Actor : Component
{
    private ModulesController? _modulesController;

    /// <summary>The controller on the actor's own object.</summary>
    public ModulesController Controller => _modulesController ??= Object.Get<ModulesController>()!;

    public SceneObject CachedTransform => Object;
}
