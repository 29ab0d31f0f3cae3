using System.Numerics;

namespace Quendal.Engine.Desktop;

/// <summary>The one shader of all solid things, and the locations of its uniforms.</summary>
internal sealed class SceneShader : IDisposable
{
    private readonly Shader shader;
    private readonly int view, shadow, eye, key, keyColour, sky, ground, rim, rimColour, points, pointColours, fog, fogColour, grade, screen, shadeRect;
    private readonly int shadowMap, shade, tint, coat, outline, tableShadows, tableLights;

    public SceneShader(int taps)
    {
        shader = new Shader("scene", ("TAPS", taps), ("POINTS", PointLights.Most));
        (view, shadow, eye, Parts) = (shader["uView"], shader["uShadow"], shader["uEye"], shader["uParts"]);
        (key, keyColour, sky, ground) = (shader["uKey"], shader["uKeyColour"], shader["uSky"], shader["uGround"]);
        (rim, rimColour, points, pointColours) = (shader["uRim"], shader["uRimColour"], shader["uPoints"], shader["uPointColours"]);
        (fog, fogColour, grade, screen) = (shader["uFog"], shader["uFogColour"], shader["uGrade"], shader["uScreen"]);
        (shadeRect, shadowMap, shade) = (shader["uShadeRect"], shader["uShadowMap"], shader["uShade"]);
        (tint, outline, tableShadows, tableLights) = (shader["uTint"], shader["uOutline"], shader["uTableShadows"], shader["uTableLights"]);
        coat = shader["uCoat"];
    }

    public int Parts { get; }

    public void Begin(in Lens lens, Lighting lighting, ColourTable table, PointLights lights, ShadowMap shadows, Vector4 shadeRectangle, Vector4 pixels)
    {
        shader.Use();
        Shader.Set(view, lens.Both);
        Shader.Set(shadow, shadows.Matrix);
        Shader.Set(eye, lens.Eye);
        Shader.Set(key, lights.Key);
        Shader.Set(keyColour, lights.KeyColour);
        Shader.Set(sky, lighting.Sky);
        Shader.Set(ground, lighting.Ground);
        Shader.Set(rim, Vector3.Normalize(lighting.Rim));
        Shader.Set(rimColour, lighting.RimColour);
        Shader.Set(points, lights.Places);
        Shader.Set(pointColours, lights.Colours);
        Shader.Set(fog, new Vector4(lighting.FogStart, 1 / lighting.FogRange, lighting.DarkBelow, 1 / lighting.DarkRange));
        Shader.Set(fogColour, lighting.Fog.Rgb);
        Shader.Set(grade, new Vector4(lighting.Exposure, lighting.Vignette, 0.035f / shadows.Reach, 1));
        Shader.Set(screen, new Vector4(pixels.X, pixels.Y, 1 / pixels.Z, 1 / pixels.W));
        Shader.Set(shadeRect, shadeRectangle);
        Shader.Set(tableShadows, new Vector4(table.Shadows, table.Saturation));
        Shader.Set(tableLights, table.Lights);
        Shader.Set(shadowMap, 0);
        Shader.Set(shade, 1);
    }

    /// <summary>Binds the shader again, with the uniforms of <see cref="Begin"/>, after another one has drawn.</summary>
    public void Use() => shader.Use();

    public void Paint(DrawItem item)
    {
        Shader.Set(tint, item.Tint);
        Shader.Set(coat, item.Coat);
        Shader.Set(outline, item.Outline);
    }

    public void Dispose() => shader.Dispose();
}
