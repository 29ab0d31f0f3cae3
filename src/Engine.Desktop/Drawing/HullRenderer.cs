using System.Numerics;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Draws the hulls of figures in one colour: as an outline around them, or as a silhouette over whatever hides them.</summary>
internal sealed class HullRenderer : IDisposable
{
    /// <summary>Metres; two pixels in a small window.</summary>
    private const float ContourWidth = 0.045f, AlarmWidth = 0.1f, StrikerWidth = 0.08f;

    /// <summary>So much nearer than it is, in depth, a striker's shape counts as standing, and the outline behind all of it: some metres.</summary>
    private const float Lift = 0.016f, OutlineLift = 0.009f;

    private readonly HullShader _plain = new(opens: false), _opened = new(opens: true);
    private readonly PartRows _rows = new();

    /// <summary>With the depth test on, after the figures themselves, which may have that opening. Returns what was drawn.</summary>
    public (int Calls, int Triangles) DrawContours(List<DrawItem> items, in Lens lens, Opening? opening = null)
    {
        Faces.AsUsual();
        var count = Draw(items, lens, ContourWidth, static item => item.Contour, opening: opening);
        Faces.TowardsEye();
        return count;
    }

    /// <summary>The same, for the bands round those outlines, which come after them: so wide that the hull with fewer faces will do.</summary>
    public (int Calls, int Triangles) DrawAlarms(List<DrawItem> items, in Lens lens, Opening opening)
    {
        Faces.AsUsual();
        var count = Draw(items, lens, AlarmWidth, static item => item.Alarm, isCoarse: true, opening: opening);
        Faces.TowardsEye();
        return count;
    }

    /// <summary>
    /// Narrow bands in the colour of their alarm, which whoever stands before them hides: so no line runs over the hero. Nor does one where their bodies open
    /// before him, and there nothing else would hide what is within the bands: the shapes do, so these come after him.
    /// </summary>
    public (int Calls, int Triangles) DrawBeside(List<DrawItem> items, in Lens lens, Opening opening)
    {
        Rlgl.ColorMask(false, false, false, false);
        var shapes = Draw(items, lens, 0, static item => item.Alarm, isCoarse: true);
        Rlgl.ColorMask(true, true, true, true);
        Faces.AsUsual();
        var outlines = Draw(items, lens, StrikerWidth, static item => item.Alarm, isCoarse: true, opening: opening);
        Faces.TowardsEye();
        return (shapes.Calls + outlines.Calls, shapes.Triangles + outlines.Triangles);
    }

    /// <summary>
    /// The same bands, running on over whoever stands before them: only those, and nothing within them. What they hide is hidden in depth too, so they come
    /// last.
    /// </summary>
    public (int Calls, int Triangles) DrawThrough(List<DrawItem> items, in Lens lens)
    {
        Rlgl.ColorMask(false, false, false, false);
        var shapes = Draw(items, lens, 0, static item => item.Alarm, isCoarse: true, Lift);
        Rlgl.ColorMask(true, true, true, true);
        Faces.AsUsual();
        var outlines = Draw(items, lens, StrikerWidth, static item => item.Alarm, isCoarse: true, OutlineLift);
        Faces.TowardsEye();
        return (shapes.Calls + outlines.Calls, shapes.Triangles + outlines.Triangles);
    }

    /// <summary>
    /// Draws over everything so far, each silhouette in its figure's outline. The figures themselves come next and cover that wherever they are visible, so the
    /// hull with fewer faces will do.
    /// </summary>
    public (int Calls, int Triangles) DrawSilhouettes(List<DrawItem> items, in Lens lens)
    {
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        var outlines = Draw(items, lens, ContourWidth, static item => item.Contour, isCoarse: true);
        var shapes = Draw(items, lens, 0, static item => item.Silhouette, isCoarse: true);
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthTest();
        return (outlines.Calls + shapes.Calls, outlines.Triangles + shapes.Triangles);
    }

    public void Dispose()
    {
        _plain.Dispose();
        _opened.Dispose();
    }

    private (int Calls, int Triangles) Draw(
        List<DrawItem> items, in Lens lens, float width, Func<DrawItem, Vector4> colourOf, bool isCoarse = false, float lift = 0, Opening? opening = null)
    {
        var (calls, triangles, shader) = (0, 0, opening is null ? _plain : _opened);
        foreach (var item in items)
        {
            if (colourOf(item) is not { W: > 0 } paint || item.Figure is not { } figure)
                continue;
            if (calls++ == 0)
                shader.Begin(lens, width, lift + (opening?.Lift ?? 0));
            if (opening is { } open)
                shader.Open(open, item.Radius);
            shader.Paint(paint);
            _rows.Send(shader.Parts, item.Parts);
            var hull = isCoarse || item.IsCoarse ? figure.CrowdHull : figure.Hull;
            LoadedMesh.Of(hull).Draw();
            triangles += hull.Triangles;
        }
        return (calls, triangles);
    }
}
