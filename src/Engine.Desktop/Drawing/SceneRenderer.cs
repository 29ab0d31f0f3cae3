/*
 * Draws each frame from the bodies, cameras and effects on the stage, and single models on
 * request. DrawFrame first brings the bodies up to date, then draws the cameras that have a
 * texture for target, then the main one into the window. For each, Draw chooses lights, draws the
 * shadow map and hands the solid things to DrawSolid, then adds effects, last contours and
 * overlay. DrawAlone uses the same DrawSolid without the rest. DrawSolid leaves its sorted lists,
 * the opening and the hero's turn in fields that the later steps read, so it has to come before
 * them.
 */
using System.Numerics;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Draws what the live cameras see: shadows, solid things, then effects.</summary>
internal sealed unsafe class SceneRenderer : IDisposable
{
    /// <summary>
    /// A driver that draws in software prepares triangles on the game's thread and fills them on its own. Flushed after this many triangles, it does both at
    /// once. But all its threads wait for each other at each flush, which takes long where others keep the processors busy, so there are only a few in a frame.
    /// A picture with fewer pixels than this is filled in no time.
    /// </summary>
    private const int TrianglesToFlush = 8000, PixelsToFlush = 256 * 256;

    /// <summary>The part of a body's sphere that the body fills.</summary>
    private const float SparedShare = 0.6f;

    private readonly List<DrawItem> _items = [], _seen = [];
    private readonly SortedItems _sorted = new();
    private readonly HullRenderer _hulls = new();
    private readonly PointLights _lights = new();
    private readonly PartRows _rows = new();
    private readonly EffectSheet _sheet = new();
    private readonly EffectBatch _batch;
    private readonly EffectRenderer _effects;
    private readonly OverlayRenderer _overlay = new();
    private readonly Blind _blind = new();
    private readonly CoveredBodies _covered = new();
    /// <summary>
    /// Exists only with a software driver and one sample for each pixel; where it is null, no
    /// camera counts as resting.
    /// </summary>
    private readonly KeptScenery? _kept;
    /// <summary>
    /// The first serves cameras that draw into the window, the second textures and lone models.
    /// </summary>
    private readonly ShadowMap _shadows, _closeShadows;
    private readonly SceneShader _shader, _openShader, _stillShader;
    private readonly LoadedShade _shade = new();
    private readonly uint _white;
    /// <summary>
    /// With 40, a crowd begins at 41 bodies in view and ends at 30.
    /// </summary>
    private readonly int _crowd;
    private readonly float _small;
    private readonly bool _isSoftware = GraphicsCard.DrawsInSoftware;
    private Opening _opening;
    private int _unflushed;
    private bool _isCrowd, _flushes, _rests, _heroComesLast;

    public SceneRenderer(GraphicsSettings settings)
    {
        (_crowd, _small) = (settings.Crowd, settings.Small);
        _batch = new EffectBatch(_sheet);
        _effects = new EffectRenderer(_sheet);
        _shadows = new ShadowMap(settings);
        _closeShadows = new ShadowMap(settings with { ShadowSize = settings.MovingShadows ? 1024 : 512, MovingShadows = true });
        _shader = new SceneShader(settings.Taps);
        _openShader = new SceneShader(settings.Taps, "OPENS");
        _stillShader = new SceneShader(settings.Taps, "STILL");
        _kept = _isSoftware && settings.Samples == 1 ? new KeptScenery() : null;
        var pixel = uint.MaxValue;
        _white = Rlgl.LoadTexture(&pixel, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);
    }

    /// <summary>Draw calls and triangles since the frame began.</summary>
    public (int Calls, int Triangles) Count { get; private set; }

    /// <param name="hidden">Pixels of the window that the interface will cover.</param>
    public void DrawFrame(int width, int height, Rect hidden)
    {
        (Count, _unflushed) = (default, 0);
        // Finalizers of render targets leave their unloading here, as they run on a thread without
        // the graphics context.
        Leftovers.Clear();
        Rlgl.DrawRenderBatchActive();
        _items.Clear();
        for (var i = 0; i < Stage.Bodies.Count; i++)
        {
            var body = Stage.Bodies[i];
            if (body.Item is not { } item)
                continue;
            body.Arrange();
            _items.Add(item);
        }
        _shade.Update();
        // Textures come before the window, so that it can show this frame's. Among themselves they
        // keep the stage's order: a camera finds only the textures of earlier ones renewed.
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
        (_isCrowd, _rests) = (false, false);
        _lights.Set(lighting, lamps);
        // After the lamps are set, as the shadows need the key light's direction, and before the
        // frame is bound, as they have a texture of their own.
        _closeShadows.Draw(focus, _lights.Key, lighting.ShadowReach, alone, 0, _rows);
        Rlgl.EnableFramebuffer(frame);
        Rlgl.ClearColor(0, 0, 0, 0);
        // Clearing leaves the depth alone while its mask is off.
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        DrawSolid(alone, lens, lighting, ColourTable.Plain, _closeShadows, null, new Vector4(0, 0, side, side));
        Rlgl.DisableFramebuffer();
        // Unbinding a framebuffer does not bring back the window's viewport.
        Rlgl.Viewport(0, 0, (int)Screen.Size.X, (int)Screen.Size.Y);
    }

    public void Dispose()
    {
        _shadows.Dispose();
        _closeShadows.Dispose();
        _shader.Dispose();
        _openShader.Dispose();
        _stillShader.Dispose();
        _hulls.Dispose();
        _effects.Dispose();
        _sheet.Dispose();
        _overlay.Dispose();
        _blind.Dispose();
        _kept?.Dispose();
        _shade.Dispose();
        Rlgl.UnloadTexture(_white);
    }

    /// <summary>
    /// The canvas differs in size from the texture: one 400 wide is drawn with 800 or 300 pixels.
    /// </summary>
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
        _rests = _kept is not null && camera is { Rests: true, Target: null };

        // a flicker that hardly shows would have all scenery drawn anew for each picture
        _lights.Choose(focus, lighting, areSteady: _rests);
        _seen.Clear();
        var bodies = 0;
        foreach (var item in _items)
        {
            if (!camera.Mask.Has(item.Layer))
                continue;
            // Also what lies outside the view, since its shadow may fall into it; only the count
            // for the crowd asks the lens.
            _seen.Add(item);
            if (item.Parts.Length > 1 && lens.Sees(item.Centre, item.Radius))
                bodies++;
        }
        // hysteresis, so that the detail does not flicker at the limit
        _isCrowd = bodies > (_isCrowd ? _crowd * 3 / 4 : _crowd);
        var map = camera.Target is null ? _shadows : _closeShadows;
        map.Draw(focus, _lights.Key, lighting.ShadowReach, _seen, Stage.StillVersion, _rows);

        if (frame != 0)
            Rlgl.EnableFramebuffer(frame);
        var back = camera.Background ?? Color.Clear;
        Rlgl.ClearColor(Vertex.Whole(back.R), Vertex.Whole(back.G), Vertex.Whole(back.B), Vertex.Whole(back.A));
        Rlgl.EnableDepthMask();
        GraphicsCard.Clear();
        if (!hidden.IsEmpty)
            _blind.Draw(hidden, width, height);
        var post = camera.Target is null ? camera.Object.Get<PostEffects>() : null;
        var table = post is { LUT: true, SourceLut: { } source } ? source : ColourTable.Plain;
        DrawSolid(_seen, lens, lighting, table, map, _shade, new Vector4(0, 0, width, height));

        _batch.Begin(lens);
        if (_sorted.Hero is not null)
            _batch.Spare(_sorted.Hero.Centre, SparedShare * _sorted.Hero.Radius);
        // Counts through the enum, so the order of its values is the order of drawing, and a new
        // pass has to stand between these two.
        for (var pass = EffectPass.Floor; pass <= EffectPass.Front; pass++)
        {
            // Where this pass begins in the batch, so that Subdue can leave the quads of earlier
            // passes as they are.
            var before = _batch.Quads;
            if (pass is EffectPass.Goal or EffectPass.Front)
                _batch.DrawHeld();
            for (var i = 0; i < Stage.Effects.Count; i++)
                if (Stage.Effects[i] is var effect && effect.Pass == pass && camera.Mask.Has(effect.Object.Layer))
                    effect.Draw(_batch);
            if (pass == EffectPass.Floor)
                _batch.EndPlain();
            if (pass == EffectPass.Air && _sorted.Hero is { Hush: > 0 } hero)
                _batch.Subdue(before, hero.Centre, hero.Hush);
        }
        _batch.Trim(lens);
        // All effects go out together and count as one call, with two triangles for each quad.
        _effects.Draw(_batch, lens);
        Add((1, _batch.Quads * 2));
        DrawLastContours(lens, map);
        if (post is { Enabled: true, ShowsOverlay: true })
            _overlay.Draw(post);
        if (frame != 0)
            Rlgl.DisableFramebuffer();
    }

    /// <summary>
    /// Draws into whatever frame is bound, and leaves blending on and the depth test off for what
    /// follows. Without darkness, a white pixel and a rectangle of ones take the shade's place. The
    /// order matters: figures, scenery, figures that are covered, then glass.
    /// </summary>
    private void DrawSolid(List<DrawItem> solid, in Lens lens, Lighting lighting, ColourTable table, ShadowMap map, LoadedShade? darkness,
        Vector4 pixels)
    {
        // A picture of 256 by 256 is not yet flushed; one of 257 by 256 is.
        _flushes = _isSoftware && pixels.Z * pixels.W > PixelsToFlush;
        Rlgl.Viewport((int)pixels.X, (int)pixels.Y, (int)pixels.Z, (int)pixels.W);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Faces.TowardsEye();
        Rlgl.DisableColorBlend();
        // Each program keeps uniforms of its own, so all three are set here; afterwards Use is
        // enough, even in DrawLastContours.
        _shader.Begin(lens, lighting, table, _lights, map, darkness?.Rectangle ?? Vector4.One);
        _openShader.Begin(lens, lighting, table, _lights, map, darkness?.Rectangle ?? Vector4.One);
        _stillShader.Begin(lens, lighting, table, _lights, map, darkness?.Rectangle ?? Vector4.One);
        BindMaps(map, darkness?.Texture ?? _white);
        _sorted.Sort(solid, lens, _covered, _isCrowd, _rests, smallest: map == _shadows ? _small : 0);

        // His body then waits for DrawLastContours, which draws it over the effects.
        _heroComesLast = _sorted.Hero is { Hush: > 0 };

        // figures first: the floor behind them then fails the depth test
        _opening = _sorted.Hero is null ? default : Opening.Round(_sorted.Hero.Centre, lens, pixels);
        // From here to Next(null) each figure is announced before it is drawn; the null ends the
        // last one's turn, so that the scenery does not count towards it.
        _covered.Begin();
        DrawMoving(lens);
        DrawOpened(_sorted.Opened, _opening, lens);
        if (!_isCrowd)
        {
            Add(_hulls.DrawContours(_sorted.Moving, lens));
            Add(_hulls.DrawContours(_sorted.Opened, lens, _opening));
        }
        _covered.Next(null);
        // The kept picture of the scenery serves while Rests accepts lens, light, table, shadows
        // and size; otherwise the scenery is drawn directly.
        if (_rests && _kept is not null && _kept.Rests(lens, lighting, table, _lights, map, (int)pixels.Z, (int)pixels.W))
            DrawKept(_kept, lens, map, darkness?.Texture ?? _white);
        else
            DrawStill(lens);
        DrawCovered(lens);
        if (_sorted.Hero is not null && CoveredBodies.IsBehind(_sorted.Still, _sorted.Hero.Centre, lens.Eye, aside: 0.6f))
            Add(_hulls.DrawSilhouettes(_sorted.NeverHidden, lens));

        // nothing opens in the hero himself, but so that shader is at work long before somebody hides him: its first use takes time
        if (!_heroComesLast)
            DrawOpened(_sorted.NeverHidden, _opening.OfHimself, lens);
        // The opened bodies a second time, now as glass: blended over the scenery, which therefore
        // has to be there already.
        DrawOpened(_sorted.Opened, _opening with { IsGlass = true }, lens, pixels);

        Rlgl.DisableVertexArray();
        LetGoOfMaps();
        Rlgl.DisableShader();
        Faces.AsUsual();
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthTest();
    }

    /// <summary>
    /// Slots 0 and 1 are the numbers that SceneShader.Begin gives its samplers. Slot 1 stays
    /// active, and LetGoOfMaps counts on that.
    /// </summary>
    private static void BindMaps(ShadowMap map, uint darkness)
    {
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(map.Texture);
        Rlgl.ActiveTextureSlot(1);
        Rlgl.EnableTexture(darkness);
    }

    /// <summary>
    /// Frees the active slot, 1 after BindMaps, then 0, which stays active.
    /// </summary>
    private static void LetGoOfMaps()
    {
        Rlgl.DisableTexture();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableTexture();
    }

    private void DrawMoving(in Lens lens)
    {
        _shader.Use();
        foreach (var item in _sorted.Moving)
        {
            _covered.Next(item);
            _shader.Paint(item);
            _rows.Send(_shader.Parts, item.Parts);
            Add(LoadedMesh.DrawSeen(MeshOf(item), item.Parts, lens));
        }
    }

    private void DrawStill(in Lens lens)
    {
        _stillShader.Use();
        foreach (var item in _sorted.Still)
        {
            _rows.Send(_stillShader.Parts, item.Parts);
            Add(LoadedMesh.DrawSeen(MeshOf(item), item.Parts, lens));
        }
    }

    private void DrawKept(KeptScenery kept, in Lens lens, ShadowMap map, uint darkness)
    {
        // True when the kept picture has to be drawn anew. The maps are bound again inside and
        // afterwards, as Begin and Draw may bind textures of their own.
        if (kept.Begin())
        {
            BindMaps(map, darkness);
            DrawStill(lens);
            kept.End();
        }
        kept.Draw();
        BindMaps(map, darkness);
    }

    /// <summary>
    /// What is seen through hides nothing that is drawn later: marks, and the hero's outline. Where the picture is given only what is seen of the place where
    /// bodies open is drawn.
    /// </summary>
    private void DrawOpened(List<DrawItem> drawn, Opening opening, in Lens lens, Vector4? pixels = null)
    {
        if (drawn.Count == 0)
            return;
        // Both are set back at the end, as DrawSolid draws everything else opaque and with depth.
        if (opening.IsGlass)
        {
            Rlgl.EnableColorBlend();
            Rlgl.DisableDepthMask();
        }

        _openShader.Use();
        foreach (var item in drawn)
        {
            _covered.Next(item);
            _openShader.Open(opening, item);
            _openShader.Paint(item);
            _rows.Send(_openShader.Parts, item.Parts);
            Add(LoadedMesh.DrawSeen(MeshOf(item), item.Parts, pixels is { } picture ? opening.Through(lens, picture, item.Radius) : lens));
        }

        if (!opening.IsGlass)
            return;
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
    }

    /// <summary>
    /// Runs after Next(null), when Found is complete. DrawOpened calls Next for these bodies too
    /// while it goes through Found, so Next must not change that list here: the loop would throw.
    /// </summary>
    private void DrawCovered(in Lens lens)
    {
        if (_covered.Found.Count == 0)
            return;
        _covered.ShineThrough();
        DrawOpened(_covered.Found, Opening.Veil, lens);
        Add(_hulls.DrawContours(_covered.Found, lens));
        _covered.End();
    }

    /// <summary>
    /// The parts stay the item's own, so both meshes of a figure have to number their parts alike.
    /// </summary>
    private static MeshData MeshOf(DrawItem item) => item.IsCoarse && item.Figure is { } figure ? figure.CrowdMesh : item.Mesh;

    /// <summary>
    /// Of whom nothing may hide, also no smoke, flame or mark, they lie over all of these. So does his whole body while something matters more than those.
    /// </summary>
    private void DrawLastContours(in Lens lens, ShadowMap map)
    {
        if (_sorted.NeverHidden.Count == 0)
            return;
        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        Faces.TowardsEye();
        if (_heroComesLast)
        {
            // DrawSolid has let go of the maps, so they are bound once more for his body.
            BindMaps(map, _shade.Texture);
            DrawOpened(_sorted.NeverHidden, _opening.OfHimself, lens);
            LetGoOfMaps();
        }

        Add(_hulls.DrawAlarms(_sorted.NeverHidden, lens, _opening.AroundHimself));
        Add(_hulls.DrawContours(_sorted.NeverHidden, lens, _opening.OfHimself));
        if (_sorted.BesideHero.Count > 0)
            Add(_hulls.DrawBeside(_sorted.BesideHero, lens, _opening));
        if (_sorted.Strikers.Count > 0)
            Add(_hulls.DrawThrough(_sorted.Strikers, lens));
        Faces.AsUsual();
        Rlgl.DisableShader();
        Rlgl.DisableVertexArray();
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthTest();
    }

    /// <summary>
    /// Keeps the totals and flushes a software driver: after 5000 and 4000 triangles the sum of
    /// 9000 passes the limit, and counting starts again at 0, not at 1000. What a draw call returns
    /// has to be passed here, or Count misses it.
    /// </summary>
    private void Add((int Calls, int Triangles) drawn)
    {
        Count = (Count.Calls + drawn.Calls, Count.Triangles + drawn.Triangles);
        _unflushed += drawn.Triangles;
        if (!_flushes || _unflushed < TrianglesToFlush)
            return;
        _unflushed = 0;
        GraphicsCard.Flush();
    }

    /// <summary>Where the view meets the floor, or a few metres ahead when it never does.</summary>
    private static Vector3 Focus(in Lens lens)
    {
        // From a height of 10, a slope of -0.5 meets the floor, at height 0, after 20 metres.
        // Flatter views take 8, which also avoids dividing by almost 0. The next line stops at 90:
        // a height of 30 with -0.25 would give 120.
        var away = lens.Forward.Y < -0.2f ? -lens.Eye.Y / lens.Forward.Y : 8;
        return lens.Eye + lens.Forward * Math.Min(away, 90);
    }
}
