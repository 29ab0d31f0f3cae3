/*
 * Draws the depth seen from the light into one or two layers. Draw settles where the map stands,
 * then redraws the kept layer only if its place, light, reach or version has changed. With moving
 * shadows on, it copies that depth into a second layer and adds the moving items there; otherwise
 * both fields hold the same layer. Texture and Matrix belong together, so read them after Draw.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Depth seen from the key light. What never moves is drawn once and cached; what moves is added each frame.</summary>
internal sealed unsafe partial class ShadowMap : IDisposable
{
    private const int ReadBuffer = 0x8CA8, DrawBuffer = 0x8CA9, DepthBits = 0x100;

    /// <summary>The map stays where it is until the view has moved by this share of its reach; then the cached part is drawn anew.</summary>
    private const float Patience = 0.22f;

    private readonly GraphicsSettings _settings;
    private readonly Layer _kept, _whole;
    private readonly Shader _shader = new("shadow");
    private readonly int _viewPlace, _partsPlace;
    /// <summary>
    /// Starts as zeros, so the first Draw with a positive reach finds a difference and fills the
    /// kept layer.
    /// </summary>
    private (Vector3 Centre, Vector3 Key, float Reach, int Version) _keptFor;

    public ShadowMap(GraphicsSettings settings)
    {
        _settings = settings;
        _kept = new Layer(settings.ShadowSize);
        _whole = settings.MovingShadows ? new Layer(settings.ShadowSize) : _kept;
        (_viewPlace, _partsPlace) = (_shader["uView"], _shader["uParts"]);
    }

    public uint Texture => _whole.Texture;

    public Matrix4x4 Matrix { get; private set; }

    /// <summary>Half of the map's width in metres.</summary>
    public float Reach { get; private set; } = 1;

    /// <summary>
    /// The key points from the scene to the light and should have length one. The version must
    /// change whenever still items do, or their old shadows stay.
    /// </summary>
    public void Draw(Vector3 centre, Vector3 key, float reach, List<DrawItem> items, int stillVersion, PartRows rows)
    {
        // With a reach of 20, a view that moved by 4 stays under 20 * 0.22 = 4.4 and keeps the old
        // centre; at 5 the map jumps to the new one. A changed reach moves it at once.
        if (Vector3.Distance(centre, _keptFor.Centre) < Patience * reach && reach == _keptFor.Reach)
            centre = _keptFor.Centre;
        Reach = reach;
        var turn = Towards(-key);
        var lens = Lens.Orthographic(centre + key * 25, turn, reach, 1, 1, 50);
        Matrix = lens.Both;

        Rlgl.EnableDepthTest();
        // Clearing obeys the depth mask, so this must come before the kept layer is cleared.
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        Faces.TowardsEye();
        Rlgl.Viewport(0, 0, _settings.ShadowSize, _settings.ShadowSize);
        _shader.Use();
        Shader.Set(_viewPlace, Matrix);

        var wanted = (centre, key, reach, stillVersion);
        if (_keptFor != wanted)
        {
            _keptFor = wanted;
            Rlgl.EnableFramebuffer(_kept.Frame);
            Rlgl.ClearScreenBuffers();
            DrawItems(still: true);
        }
        if (_settings.MovingShadows)
        {
            // The copy overwrites the second layer's whole depth, so that needs no clearing, and
            // the moving items are then tested against the still ones.
            Rlgl.BindFramebuffer(ReadBuffer, _kept.Frame);
            Rlgl.BindFramebuffer(DrawBuffer, _whole.Frame);
            var side = _settings.ShadowSize;
            Blit(0, 0, side, side, 0, 0, side, side, DepthBits);
            Rlgl.EnableFramebuffer(_whole.Frame);
            DrawItems(still: false);
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableFramebuffer();
        Faces.AsUsual();

        void DrawItems(bool still)
        {
            foreach (var item in items)
            {
                if (item.Still != still || !item.CastsShadow || !lens.Sees(item.Centre, item.Radius))
                    continue;
                rows.Send(_partsPlace, item.Parts);
                if (still)
                    LoadedMesh.DrawSeen(item.Mesh, item.Parts, lens);
                else
                    LoadedMesh.Of(item.Mesh).Draw();
            }
        }
    }

    public void Dispose()
    {
        _kept.Dispose();
        // Without moving shadows both fields hold one layer, to be released once.
        if (_whole != _kept)
            _whole.Dispose();
        _shader.Dispose();
    }

    private static Quaternion Towards(Vector3 direction)
    {
        // Turns +Z onto the direction: straight down, (0, -1, 0), gives yaw 0 and pitch +90
        // degrees. The clamp keeps a Y that rounding took past 1 from making Asin return NaN.
        var yaw = MathF.Atan2(direction.X, direction.Z);
        var pitch = -MathF.Asin(Math.Clamp(direction.Y, -1, 1));
        return Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0);
    }

    // the binding leaves this one without its arguments
    [LibraryImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    internal static partial void Blit(int fromX, int fromY, int fromWidth, int fromHeight, int toX, int toY, int toWidth, int toHeight, int what);

    private sealed class Layer : IDisposable
    {
        public Layer(int side)
        {
            Frame = Rlgl.LoadFramebuffer();
            Texture = Rlgl.LoadTextureDepth(side, side, false);
            Rlgl.FramebufferAttach(Frame, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
            if (!Rlgl.FramebufferComplete(Frame))
                Log.Warning("The graphics driver gives no shadow map");
        }

        public uint Frame { get; }

        public uint Texture { get; }

        public void Dispose()
        {
            Rlgl.UnloadFramebuffer(Frame);
            Rlgl.UnloadTexture(Texture);
        }
    }
}
