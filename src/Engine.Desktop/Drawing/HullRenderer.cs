using System.Numerics;
using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Draws the hulls of figures in one colour: as an outline around them, or as a silhouette over whatever hides them.</summary>
internal sealed class HullRenderer : IDisposable
{
    /// <summary>Metres; two pixels in a small window.</summary>
    private const float ContourWidth = 0.045f, AlarmWidth = 0.12f;

    private readonly Shader _shader = new("hull");
    private readonly PartRows _rows = new();
    private readonly int _view, _parts, _grow, _colour;

    public HullRenderer() => (_view, _parts, _grow, _colour) = (_shader["uView"], _shader["uParts"], _shader["uGrow"], _shader["uColour"]);

    /// <summary>With the depth test on, after the figures themselves. Returns what was drawn.</summary>
    public (int Calls, int Triangles) DrawContours(List<DrawItem> items, in Lens lens)
    {
        Faces.AsUsual();
        var count = Draw(items, lens, ContourWidth, static item => item.Contour);
        Faces.TowardsEye();
        return count;
    }

    /// <summary>The same, for the bands round those outlines, which come after them.</summary>
    public (int Calls, int Triangles) DrawAlarms(List<DrawItem> items, in Lens lens)
    {
        Faces.AsUsual();
        var count = Draw(items, lens, AlarmWidth, static item => item.Alarm);
        Faces.TowardsEye();
        return count;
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

    public void Dispose() => _shader.Dispose();

    private (int Calls, int Triangles) Draw(List<DrawItem> items, in Lens lens, float width, Func<DrawItem, Vector4> colourOf, bool isCoarse = false)
    {
        var (calls, triangles) = (0, 0);
        foreach (var item in items)
        {
            if (colourOf(item) is not { W: > 0 } paint || item.Figure is not { } figure)
                continue;
            if (calls++ == 0)
            {
                _shader.Use();
                Shader.Set(_view, lens.Both);
                Shader.Set(_grow, new Vector4(lens.Forward, width));
            }
            Shader.Set(_colour, paint);
            _rows.Send(_parts, item.Parts);
            var hull = isCoarse || item.IsCoarse ? figure.CrowdHull : figure.Hull;
            LoadedMesh.Of(hull).Draw();
            triangles += hull.Triangles;
        }
        return (calls, triangles);
    }
}
