using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The light of a place, the dust that floats in it, and its air.</summary>
internal static class RoomLight
{
    private static readonly Color HeroLamp = "#ffd2a0", Dust = "#ffd9a0", Embers = "#ff9a4a";

    /// <summary>
    /// While his lamp gives less than this, the picture's dark rim is so thin that less light there looks the same as a colour laid over it, which costs 7 % of
    /// a frame without a graphics card.
    /// </summary>
    private const float FaintLamp = 0.3f;

    public static AssetRef<Template> Of(Palette palette) => new Template("Light", () => Make(palette, RunDepth.Share));

    /// <summary>The light of the present room with shadows and a distance in that colour. What falls on the floor itself stays as it is.</summary>
    public static Lighting Through(Color haze)
    {
        var (light, tone) = (Lighting.Current, haze.Rgb);
        return light.Towards(light with { Sky = tone * 0.55f, Ground = tone * 0.34f, RimColour = tone * 1.1f, Fog = Color.Black.Mix(haze, 0.16f) }, 0.55f);
    }

    /// <summary>On the way to a boss the daylight goes, the hero's lamp takes over, and the wind rises.</summary>
    private static SceneObject Make(Palette palette, float depth)
    {
        var first = palette.Masonry.Lighting;
        if (RunDepth.IsOtherLight && palette.OtherLight is { } other)
            first = first.Towards(other, 1);
        var light = palette.LastLight is { } last ? first.Towards(last, depth) : first;
        var lamp = palette.HeroLight is not null ? 1 : palette.LastLight is null ? 0 : Math.Clamp(depth * 1.5f - 0.5f, 0, 1);
        var (rim, isFaint) = (0.85f * lamp, lamp < FaintLamp);
        if (isFaint)
            light = light with { Vignette = light.Vignette + 0.8f * rim };
        return new SceneObject
        {
            Components =
            {
                new StoredRenderSettings { Lighting = light },
                new PostProcessingSettings
                {
                    LUT = palette.Grade is not null,
                    LUTSource = palette.Grade,
                    Vignette = !isFaint,
                    VignetteColor = light.Fog,
                    VignetteAmount = rim,
                    VignetteSoftness = 1,
                },
                new PlayerLightSetting { Range = 6 + 2 * depth, Color = palette.HeroLight ?? HeroLamp, Intensity = 0.9f * lamp },
                new Motes { Size = new Vector3(20, 2.4f, 36), Count = 60 + (int)(40 * depth), Color = Dust.Mix(Embers, depth) },
                new PresentLand(palette),
                new SoundSource { Clip = palette.Air, Loop = true, PlaysWhenActive = true, Volume = 0.8f + 0.6f * depth },
            },
            Children =
            {
                Wisps(),
                palette.Leaves is { } leaves ? [Gust(leaves)] : Array.Empty<SceneObject>(),
                palette.Snow is { } snow ? [Snowfall(snow)] : Array.Empty<SceneObject>(),
            },
        };
    }

    /// <summary>From Hard on, murk rises from the floor, in threads so thin that they hide nobody.</summary>
    private static SceneObject Wisps() => new()
    {
        Name = "Wisps",
        Position = new Vector3(0, 0.3f, 10),
        Components =
        {
            new DisableOnGameDifficulty { _difficulties = [GameDifficulty.Easy, GameDifficulty.Medium] },
            new Particles
            {
                Loop = true, Rate = 14, Radius = 9, Color = "#b878ff", EndColor = "#7a3cd800", Add = 0.7f, Streak = 2,
                Direction = Vector3.UnitY, Spread = 0.05f, Speed = (0.25f, 0.6f), Life = (2, 3.5f), Size = (0.06f, 0.1f), Pull = default, Drag = 0,
            },
        },
    };

    /// <summary>Small flakes, too slow to be taken for shots.</summary>
    private static SceneObject Snowfall(Color flakes) => new()
    {
        Name = "Snowfall",
        Position = new Vector3(0, 0.2f, 12),
        Components = { new Motes { Size = new Vector3(26, 5, 36), Count = 260, Color = flakes, Grain = 0.055f, Rise = -1.6f } },
    };

    /// <summary>The wind blows through once, as the hero arrives.</summary>
    private static SceneObject Gust(Color leaves)
    {
        var gust = new SceneObject
        {
            Name = "Gust",
            Active = false,
            Position = new Vector3(-12, 1.4f, 9),
            Components =
            {
                new Movement { movementVector = new Vector3(5, 0, 0.6f) },
                new Particles
                {
                    Duration = 5, Rate = 24, Radius = 4, Shape = EffectShape.Chip, Color = leaves, EndColor = leaves.Fade(0), Add = 0,
                    Direction = Vector3.UnitX, Speed = (2, 5), Life = (1.5f, 3), Size = (0.16f, 0.28f), EndSize = 1, Spin = 300,
                    Pull = new Vector3(0, -0.3f, 0), Drag = 0.2f,
                },
            },
        };
        return new SceneObject { Name = "Wind", Components = { new OnRoomPrepared { Callback = () => gust.Active = true } }, Children = { gust } };
    }
}
