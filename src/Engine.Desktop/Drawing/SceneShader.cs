using System.Numerics;

namespace Quendal.Engine.Desktop;

/// <summary>
/// The shader of all solid things, and the locations of its uniforms. Scenery has one of its own, and so have bodies that open before the hero.
/// </summary>
internal sealed class SceneShader : IDisposable
{
    /// <summary>The darkest shadows are violet, whatever the place.</summary>
    private static readonly Vector3 ShadowTone = new(0.022f, 0.008f, 0.045f);

    /// <summary>How much is seen of a thing where it stands before the hero.</summary>
    private const float Thing = 0.4f;

    private readonly Shader _shader;
    private readonly int _view, _shadow, _eye, _key, _keyColour, _sky, _ground, _rim, _rimColour;
    private readonly int _points, _pointColours, _fog, _fogColour, _grade, _shadeRect;
    private readonly int _shadowMap, _shade, _tint, _coat, _outline, _tableShadows, _tableLights, _opening, _before, _glass, _kept, _lift;

    /// <param name="kind">OPENS or STILL; null for figures.</param>
    public SceneShader(int taps, string? kind = null)
    {
        _shader = kind is null
            ? new Shader("scene", ("TAPS", taps), ("POINTS", PointLights.Most))
            : new Shader("scene", ("TAPS", taps), ("POINTS", PointLights.Most), (kind, 1));
        (_opening, _before, _glass, _kept) = (_shader["uOpening"], _shader["uBefore"], _shader["uGlass"], _shader["uKept"]);
        _lift = _shader["uLift"];
        (_view, _shadow, _eye, Parts) = (_shader["uView"], _shader["uShadow"], _shader["uEye"], _shader["uParts"]);
        (_key, _keyColour, _sky, _ground) = (_shader["uKey"], _shader["uKeyColour"], _shader["uSky"], _shader["uGround"]);
        (_rim, _rimColour, _points, _pointColours) = (_shader["uRim"], _shader["uRimColour"], _shader["uPoints"], _shader["uPointColours"]);
        (_fog, _fogColour, _grade) = (_shader["uFog"], _shader["uFogColour"], _shader["uGrade"]);
        (_shadeRect, _shadowMap, _shade) = (_shader["uShadeRect"], _shader["uShadowMap"], _shader["uShade"]);
        (_tint, _outline, _tableShadows, _tableLights) = (_shader["uTint"], _shader["uOutline"], _shader["uTableShadows"], _shader["uTableLights"]);
        _coat = _shader["uCoat"];
    }

    public int Parts { get; }

    public void Begin(in Lens lens, Lighting lighting, ColourTable table, PointLights lights, ShadowMap shadows, Vector4 shadeRectangle)
    {
        _shader.Use();
        Shader.Set(_view, lens.Both);
        Shader.Set(_shadow, shadows.Matrix);
        Shader.Set(_eye, lens.Eye);
        Shader.Set(_key, lights.Key);
        Shader.Set(_keyColour, lights.KeyColour);
        Shader.Set(_sky, lighting.Sky);
        Shader.Set(_ground, lighting.Ground);
        Shader.Set(_rim, Vector3.Normalize(lighting.Rim));
        Shader.Set(_rimColour, lighting.RimColour);
        Shader.Set(_points, lights.Places);
        Shader.Set(_pointColours, lights.Colours);
        Shader.Set(_fog, new Vector4(lighting.FogStart + lens.DrawnBack, 1 / lighting.FogRange, lighting.DarkBelow, 1 / lighting.DarkRange));
        Shader.Set(_fogColour, lighting.Fog.Rgb * lighting.Fog.Rgb);
        Shader.Set(_grade, new Vector3(1.35f * lighting.Exposure, MathF.Sqrt(2.2f * lighting.Vignette), 0.035f / shadows.Reach));
        Shader.Set(_shadeRect, shadeRectangle);
        Shader.Set(_tableShadows, ShadowTone + table.Shadows);
        Shader.Set(_tableLights, new Vector4(table.Lights, 1.14f * table.Saturation));
        Shader.Set(_shadowMap, 0);
        Shader.Set(_shade, 1);
    }

    /// <summary>Binds the shader again, with the uniforms of <see cref="Begin"/>, after another one has drawn.</summary>
    public void Use() => _shader.Use();

    /// <summary>Where a body that is painted next lets the hero be seen. A thing, which has no outline, stays in his way, and so it never vanishes.</summary>
    public void Open(Opening opening, DrawItem item)
    {
        Shader.Set(_opening, opening.Middle);
        Shader.Set(_before, opening.For(item.Radius));
        Shader.Set(_glass, opening.IsGlass ? 1 : 0);
        Shader.Set(_kept, opening.Kept ?? (item.Contour.W > 0 ? 0 : Thing));
        Shader.Set(_lift, opening.Lift);
    }

    public void Paint(DrawItem item)
    {
        Shader.Set(_tint, item.Tint);
        Shader.Set(_coat, item.Coat);
        Shader.Set(_outline, item.Outline);
    }

    public void Dispose() => _shader.Dispose();
}
