using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The light of a place, the dust that floats in it, and its air.</summary>
internal static class RoomLight
{
    public static AssetRef<Template> Of(Palette palette) => new Template("Light", () => new SceneObject
    {
        Components =
        {
            new StoredRenderSettings { Lighting = palette.Masonry.Lighting },
            new PostProcessingSettings { LUT = palette.Grade is not null, LUTSource = palette.Grade },
            new PlayerLightSetting { Color = palette.HeroLight ?? Color.Clear, Intensity = palette.HeroLight is null ? 0 : 0.9f },
            new Motes { Size = new Vector3(20, 2.4f, 36), Count = 60 },
            new SoundSource { Clip = palette.Air, Loop = true, PlaysWhenActive = true },
        },
    });
}
