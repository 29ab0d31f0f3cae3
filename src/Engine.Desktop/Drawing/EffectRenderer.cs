/*
 * Uploads a batch of quads and draws them blended over what is already in the window. The
 * constructor sets up two variants of one shader, a texture for the shapes and a quad buffer. Each
 * draw first brings texture and vertices up to date, then draws the plain quads, then the textured
 * ones, from the same buffer. It needs an open window, and the batch must hold its plain quads
 * first.
 */
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Draws a batch of effects in one call, after the solid things.</summary>
internal sealed unsafe class EffectRenderer : IDisposable
{
    private readonly Shader _shader = new("effect"), _plain = new("effect", ("PLAIN", 1));
    private readonly uint _array, _vertices, _sheet;
    private readonly int _viewPlace, _plainViewPlace, _sheetPlace;
    private readonly EffectSheet _shapes;

    public EffectRenderer(EffectSheet shapes)
    {
        _shapes = shapes;
        (_viewPlace, _plainViewPlace, _sheetPlace) = (_shader["uView"], _plain["uView"], _shader["uSheet"]);
        _sheet = SmoothTexture.Load(EffectSheet.Side, PixelFormat.UncompressedR8G8B8A8);

        (_array, _vertices) = QuadBuffer.Load(sizeof(EffectVertex));
        // Offsets are in bytes and must match the fields of EffectVertex: three floats fill 0 to
        // 11, two more 12 to 19, and four bytes start at 20.
        VertexLayout.Add<EffectVertex>(0, 3, VertexLayout.Float, 0);
        VertexLayout.Add<EffectVertex>(1, 2, VertexLayout.Float, 12);
        VertexLayout.Add<EffectVertex>(2, 4, VertexLayout.UnsignedByte, 20, isShare: true);
        Rlgl.DisableVertexArray();
    }

    public void Draw(EffectBatch batch, in Lens lens)
    {
        if (batch.Quads == 0)
            return;
        // Comes after the check for an empty batch, so newly painted shapes are only taken once
        // there is something to draw.
        while (_shapes.TakePainted(out var painted))
            using (var pixels = painted.Pixels)
                Rlgl.UpdateTexture(
                    _sheet, painted.X, painted.Y, pixels.Width, pixels.Height, PixelFormat.UncompressedR8G8B8A8, (void*)pixels.GetPixels());
        fixed (EffectVertex* first = batch.Vertices)
            Rlgl.UpdateVertexBuffer(_vertices, first, batch.Vertices.Length * sizeof(EffectVertex), 0);
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableDepthTest();
        // Effects are tested against the depth of solid things but write none, so they do not cut
        // holes in each other where they overlap.
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(_array);
        if (batch.PlainQuads > 0)
        {
            _plain.Use();
            Shader.Set(_plainViewPlace, lens.Both);
            Rlgl.DrawVertexArrayElements(0, batch.PlainQuads * 6, null);
        }
        _shader.Use();
        Shader.Set(_viewPlace, lens.Both);
        Shader.Set(_sheetPlace, 0);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(_sheet);
        // Six indices to a quad: with 10 quads, 4 of them plain, this starts at index 24 and draws
        // 36.
        Rlgl.DrawVertexArrayElements(batch.PlainQuads * 6, (batch.Quads - batch.PlainQuads) * 6, null);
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
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_vertices);
        Rlgl.UnloadTexture(_sheet);
        _shader.Dispose();
        _plain.Dispose();
    }
}
