using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The light of a place, and the dust that floats in it.</summary>
internal static class RoomLight
{
    public static AssetRef<Template> Of(Lighting lighting) => new Template("Light", () => new SceneObject
    {
        Components = { new StoredRenderSettings { Lighting = lighting }, new Motes { Size = new Vector3(20, 2.4f, 36), Count = 60 } },
    });
}
