using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Draws a batch of effects in one call, after the solid things.</summary>
internal sealed unsafe class EffectRenderer : IDisposable
{
    private readonly Shader shader = new("effect");
    private readonly uint array, vertices, sheet;
    private readonly int viewPlace, sheetPlace;
    private readonly EffectSheet shapes;
    private int version;

    public EffectRenderer(EffectSheet shapes)
    {
        this.shapes = shapes;
        (viewPlace, sheetPlace) = (shader["uView"], shader["uSheet"]);
        sheet = SmoothTexture.Load(EffectSheet.Side, PixelFormat.UncompressedR8G8B8A8, (void*)shapes.Pixels);
        version = shapes.Version;

        (array, vertices) = QuadBuffer.Load(sizeof(EffectVertex));
        VertexLayout.Add<EffectVertex>(0, 3, VertexLayout.Float, 0);
        VertexLayout.Add<EffectVertex>(1, 2, VertexLayout.Float, 12);
        VertexLayout.Add<EffectVertex>(2, 4, VertexLayout.UnsignedByte, 20, isShare: true);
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
