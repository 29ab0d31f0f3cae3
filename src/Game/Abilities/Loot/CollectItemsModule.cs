using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>Draws pickups to the hero, all of them once the room is cleared.</summary>
internal sealed class CollectItemsModule : BaseModule
{
    internal float _translationSpeed, _collectRadius = 0.5f, _attractRadius = 2;

    static CollectItemsModule() => Statics.OnReset(() => OnItemsCollected = null);

    public static event Action? OnItemsCollected;
}
