using System.Numerics;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Draws what the live cameras see: shadows, solid things, then effects.</summary>
internal sealed unsafe class SceneRenderer : IDisposable
{
    /// <summary>
    /// A driver that draws in software prepares triangles on the game's thread and fills them on
    /// its own. Flushed after this many triangles, it does both at once.
    /// </summary>
    private const int TrianglesToFlush = 4000;

    private readonly List<DrawItem> items = [], seen = [], moving = [], still = [], neverHidden = [];
    private readonly HullRenderer hulls = new();
    private readonly PointLights lights = new();
    private readonly PartRows rows = new();
    private readonly EffectSheet sheet = new();
    private readonly EffectBatch batch;
    private readonly EffectRenderer effects;
    private readonly OverlayRenderer overlay = new();
    private readonly Blind blind = new();
    private readonly ShadowMap shadows, closeShadows;
    private readonly SceneShader shader;
    private readonly LoadedShade shade = new();
    private readonly uint white;
    private readonly int crowd;
    private readonly float small;
    private readonly bool flushes = GraphicsCard.DrawsInSoftware;
    private int unflushed;
    private bool isCrowd;

    public SceneRenderer(GraphicsSettings settings)
    {
        (crowd, small) = (settings.Crowd, settings.Small);
        batch = new EffectBatch(sheet);
        effects = new EffectRenderer(sheet);
        shadows = new ShadowMap(settings);
        closeShadows = new ShadowMap(settings with { ShadowSize = settings.MovingShadows ? 1024 : 512, MovingShadows = true });
        shader = new SceneShader(settings.Taps);
        var pixel = uint.MaxValue;
        white = Rlgl.LoadTexture(&pixel, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);
    }

    /// <summary>Draw calls and triangles since the frame began.</summary>
    public (int Calls, int Triangles) Count { get; private set; }

    /// <param name="hidden">Pixels of the window that the interface will cover.</param>
    public void DrawFrame(int width, int height, Rect hidden)
    {
        (Count, unflushed) = (default, 0);
        Leftovers.Clear();
        Rlgl.DrawRenderBatchActive();
        items.Clear();
        for (var i = 0; i < Stage.Bodies.Count; i++)
        {
            var body = Stage.Bodies[i];
            if (body.Item is not { } item)
                continue;
            body.Arrange();
            items.Add(item);
        }
        shade.Update();
        for (var i = 0; i < Stage.Cameras.Count; i++)
            if (Stage.Cameras[i] is { Target: { } target } camera)
                DrawInto(target, camera);
        if (Camera.Main is { } main)
            Draw(main, width, height, hidden: hidden);
    }

    /// <summary>Draws things that stand in no scene into a square frame, as for a picture of a model.</summary>
    public void DrawAlone(List<DrawItem> alone, uint frame, int side, in Lens lens, Lighting lighting, Vector3 focus,
        ReadOnlySpan<(Vector3 At, float Range, Vector3 Colour)> lamps)
    {
        isCrowd = false;
        lights.Set(lighting, lamps);
        closeShadows.Draw(focus, lights.Key, lighting.ShadowReach, alone, 0, rows);
        Rlgl.EnableFramebuffer(frame);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        DrawSolid(alone, lens, lighting, ColourTable.Plain, closeShadows, null, new Vector4(0, 0, side, side));
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, (int)Screen.Size.X, (int)Screen.Size.Y);
    }

    public void Dispose()
    {
        shadows.Dispose();
        closeShadows.Dispose();
        shader.Dispose();
        hulls.Dispose();
        effects.Dispose();
        sheet.Dispose();
        overlay.Dispose();
        blind.Dispose();
        shade.Dispose();
        Rlgl.UnloadTexture(white);
    }

    private void DrawInto(Texture target, Camera camera)
    {
        var canvas = RenderTarget.Of(target);
        Draw(camera, canvas.Loaded.Texture.Width, canvas.Loaded.Texture.Height, canvas.Frame);
    }

    private void Draw(Camera camera, int width, int height, uint frame = 0, Rect hidden = default)
    {
        var lens = camera.Lens;
        var lighting = camera.Lighting ?? Lighting.Current;
        var focus = Focus(lens);
        lights.Choose(focus, lighting);
        seen.Clear();
        var bodies = 0;
        foreach (var item in items)
        {
            if (!camera.Mask.Has(item.Layer))
                continue;
            seen.Add(item);
            if (item.Parts.Length > 1 && lens.Sees(item.Centre, item.Radius))
                bodies++;
        }
        // hysteresis, so that the detail does not flicker at the limit
        isCrowd = bodies > (isCrowd ? crowd * 3 / 4 : crowd);
        var map = camera.Target == null ? shadows : closeShadows;
        map.Draw(focus, lights.Key, lighting.ShadowReach, seen, Stage.StillVersion, rows);

        if (frame != 0)
            Rlgl.EnableFramebuffer(frame);
        var back = camera.Background ?? Color.Clear;
        Rlgl.ClearColor(Vertex.Whole(back.R), Vertex.Whole(back.G), Vertex.Whole(back.B), Vertex.Whole(back.A));
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        if (!hidden.IsEmpty)
            blind.Draw(hidden, width, height);
        var post = camera.Target == null ? camera.Object.Get<PostEffects>() : null;
        var table = post is { LUT: true, SourceLut: { } source } ? source : ColourTable.Plain;
        DrawSolid(seen, lens, lighting, table, map, shade, new Vector4(0, 0, width, height));

        batch.Begin(lens);
        for (var pass = EffectPass.Ground; pass <= EffectPass.Front; pass++)
            for (var i = 0; i < Stage.Effects.Count; i++)
                if (Stage.Effects[i] is var effect && effect.Pass == pass && camera.Mask.Has(effect.Object.Layer))
                    effect.Draw(batch);
        effects.Draw(batch, lens);
        Add((1, batch.Quads * 2));
        if (post is { Enabled: true, ShowsOverlay: true })
            overlay.Draw(post);
        if (frame != 0)
            Rlgl.DisableFramebuffer();
    }

    private void DrawSolid(List<DrawItem> solid, in Lens lens, Lighting lighting, ColourTable table, ShadowMap map, LoadedShade? darkness,
        Vector4 pixels)
    {
        Rlgl.Viewport((int)pixels.X, (int)pixels.Y, (int)pixels.Z, (int)pixels.W);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Faces.TowardsEye();
        Rlgl.DisableColorBlend();
        shader.Begin(lens, lighting, table, lights, map, darkness?.Rectangle ?? Vector4.One, pixels);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(map.Texture);
        Rlgl.ActiveTextureSlot(1);
        Rlgl.EnableTexture(darkness?.Texture ?? white);
        Sort(solid, lens, map == shadows ? small : 0);

        // figures first: the floor behind them then fails the depth test
        DrawPainted(moving, lens);
        DrawContours(moving, lens);
        DrawPainted(still, lens);
        Add(hulls.DrawSilhouettes(neverHidden, lens));
        DrawPainted(neverHidden, lens);
        DrawContours(neverHidden, lens);

        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Faces.AsUsual();
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthTest();
    }

    private void Sort(List<DrawItem> solid, in Lens lens, float smallest)
    {
        moving.Clear();
        still.Clear();
        neverHidden.Clear();
        foreach (var item in solid)
        {
            if (!lens.Sees(item.Centre, item.Radius))
                continue;
            var list = item.Still ? still : item.Silhouette.W > 0 ? neverHidden : moving;
            item.IsCoarse = list == moving && (isCrowd || item.Radius < smallest * Vector3.Distance(lens.Eye, item.Centre));
            list.Add(item);
        }
    }

    private void DrawPainted(List<DrawItem> drawn, in Lens lens)
    {
        shader.Use();
        foreach (var item in drawn)
        {
            shader.Paint(item);
            rows.Send(shader.Parts, item.Parts);
            if (item.Still)
            {
                Add(LoadedMesh.DrawSeen(item, lens));
                continue;
            }
            var mesh = item.IsCoarse && item.Figure is { } figure ? figure.CrowdMesh : item.Mesh;
            LoadedMesh.Of(mesh).Draw();
            Add((1, mesh.Triangles));
        }
    }

    private void DrawContours(List<DrawItem> drawn, in Lens lens)
    {
        if (!isCrowd || drawn == neverHidden)
            Add(hulls.DrawContours(drawn, lens));
    }

    private void Add((int Calls, int Triangles) drawn)
    {
        Count = (Count.Calls + drawn.Calls, Count.Triangles + drawn.Triangles);
        unflushed += drawn.Triangles;
        if (!flushes || unflushed < TrianglesToFlush)
            return;
        unflushed = 0;
        GraphicsCard.Flush();
    }

    /// <summary>Where the view meets the floor, or a few metres ahead when it never does.</summary>
    private static Vector3 Focus(in Lens lens)
    {
        var away = lens.Forward.Y < -0.2f ? -lens.Eye.Y / lens.Forward.Y : 8;
        return lens.Eye + lens.Forward * Math.Min(away, 90);
    }
}
