using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>What abilities show at a muzzle, by the numbers of the design sheets.</summary>
internal static class VisualEffects
{
    public static readonly SceneObjectStorage All = new()
    {
        [1] = new Template("Muzzle flash", () =>
        {
            var flash = new SceneObject { Components = { Bursts.Spark("#ffd98a") } };
            return new SceneObject { Components = { new SceneObjectVFXController { _sceneObject = flash, _lifetime = 0.5f } }, Children = { flash } };
        }),
    };
}
