using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Draws a batch of effects in one call, after the solid things.</summary>
internal sealed unsafe class EffectRenderer : IDisposable
{
    private const int Float = 0x1406, UnsignedByte = 0x1401, Linear = 0x2601, Smaller = 0x2801, Larger = 0x2800;

    private readonly Shader shader = new("effect");
    private readonly uint array, vertices, sheet;
    private readonly int viewPlace, sheetPlace;
    private readonly EffectSheet shapes;
    private int version;

    public EffectRenderer(EffectSheet shapes)
    {
        this.shapes = shapes;
        (viewPlace, sheetPlace) = (shader["uView"], shader["uSheet"]);
        sheet = Rlgl.LoadTexture((void*)shapes.Pixels, EffectSheet.Side, EffectSheet.Side, PixelFormat.UncompressedR8G8B8A8, 1);
        version = shapes.Version;
        Rlgl.TextureParameters(sheet, Smaller, Linear);
        Rlgl.TextureParameters(sheet, Larger, Linear);

        (array, vertices) = QuadBuffer.Load(sizeof(EffectVertex));
        Rlgl.SetVertexAttribute(0, 3, Float, false, sizeof(EffectVertex), 0);
        Rlgl.EnableVertexAttribute(0);
        Rlgl.SetVertexAttribute(1, 2, Float, false, sizeof(EffectVertex), 12);
        Rlgl.EnableVertexAttribute(1);
        Rlgl.SetVertexAttribute(2, 4, UnsignedByte, true, sizeof(EffectVertex), 20);
        Rlgl.EnableVertexAttribute(2);
        Rlgl.DisableVertexArray();
    }

    public void Draw(EffectBatch batch, in Lens lens)
    {
        if (batch.Quads == 0)
            return;
        if (version != shapes.Version)
            Rlgl.UpdateTexture(sheet, 0, 0, EffectSheet.Side, EffectSheet.Side, PixelFormat.UncompressedR8G8B8A8, (void*)shapes.Pixels);
        version = shapes.Version;
        fixed (EffectVertex* first = batch.Vertices)
            Rlgl.UpdateVertexBuffer(vertices, first, batch.Vertices.Length * sizeof(EffectVertex), 0);
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableDepthTest();
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        shader.Use();
        Shader.Set(viewPlace, lens.Both);
        Shader.Set(sheetPlace, 0);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(sheet);
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(0, batch.Quads * 6, null);
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
        Rlgl.DisableDepthTest();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(vertices);
        Rlgl.UnloadTexture(sheet);
        shader.Dispose();
    }
}
