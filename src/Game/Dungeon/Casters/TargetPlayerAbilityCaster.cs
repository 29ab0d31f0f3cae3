using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Casts where the hero stands.</summary>
internal sealed class TargetPlayerAbilityCaster : MapAbilityCaster
{
    /// <summary>The first muzzle of the map's ranged weapon.</summary>
    internal required SceneObject _muzzle;

    public override void BeforeCast()
    {
        if (Workflow.Instance.DIContainer.Get<PlayerCharacter>().OrNull() is { } hero)
            _muzzle.Position = hero.Object.Position;
    }
}
