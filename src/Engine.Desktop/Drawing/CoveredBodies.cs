using System.Numerics;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Whoever stands behind scenery shines through it, and never through somebody else: the stencil remembers which pixels show scenery. Where the system lacks
/// what that takes, nobody does.
/// </summary>
internal sealed unsafe class CoveredBodies
{
    private const int Stencil = 0x0B90, Always = 0x0207, Equal = 0x0202, Greater = 0x0204, LessOrEqual = 0x0203, Keep = 0x1E00, Replace = 0x1E01, Zero = 0;

    /// <summary>Metres above the floor at which somebody is looked for, or it would seem to cover him, and to either side of him.</summary>
    private const float AboveFloor = 0.4f, Aside = 0.3f;

    /// <summary>Each is looked for once in so many pictures: nobody gets far meanwhile.</summary>
    private const int Turns = 8;

    private readonly delegate* unmanaged<int, void> _enable = (delegate* unmanaged<int, void>)GraphicsCard.Find("glEnable");
    private readonly delegate* unmanaged<int, void> _disable = (delegate* unmanaged<int, void>)GraphicsCard.Find("glDisable");
    private readonly delegate* unmanaged<int, void> _compareDepth = (delegate* unmanaged<int, void>)GraphicsCard.Find("glDepthFunc");
    private readonly delegate* unmanaged<int, int, uint, void> _compare = (delegate* unmanaged<int, int, uint, void>)GraphicsCard.Find("glStencilFunc");
    private readonly delegate* unmanaged<int, int, int, void> _store = (delegate* unmanaged<int, int, int, void>)GraphicsCard.Find("glStencilOp");
    private bool _remembers;
    private int _turn;

    public List<DrawItem> Found { get; } = [];

    private bool CanTell => _enable is not null && _disable is not null && _compareDepth is not null && _compare is not null && _store is not null;

    /// <summary>Whether anything that never moves reaches between somebody there and the eye.</summary>
    public static bool IsBehind(List<DrawItem> still, Vector3 middle, Vector3 eye, float aside)
    {
        var body = new Vector3(aside, 0.3f, aside);
        foreach (var item in still)
            if (Sightline.Meets(item, middle, eye, item.Radius + 1) && Matrix4x4.Invert(item.Parts[0], out var inwards) && item.Mesh.Bounds is var box
                && new Box(box.Min - body, box.Max + body).Meets(Vector3.Transform(middle, inwards), Vector3.Transform(eye, inwards))
                && LoadedMesh.StretchesOf(item.Mesh).Meet(item.Mesh, Vector3.Transform(middle, inwards), Vector3.Transform(eye, inwards), body))
                return true;
        return false;
    }

    /// <summary>Looks for them among all that moves, before any of it is drawn.</summary>
    public void Find(List<DrawItem> moving, List<DrawItem> still, Vector3 eye)
    {
        Found.Clear();
        if (!CanTell)
            return;
        _turn++;
        for (var i = 0; i < moving.Count; i++)
        {
            var body = moving[i];
            if (Sightline.IsScenery(body) || !Sightline.StandsOnFloor(body))
                continue;
            if ((_turn + i) % Turns == 0)
            {
                var middle = body.Centre with { Y = Math.Max(body.Centre.Y, AboveFloor) };
                body.IsCovered = IsBehindThing(moving, middle, eye) || IsBehind(still, middle, eye, Aside);
            }

            if (body.IsCovered)
                Found.Add(body);
        }
    }

    private static bool IsBehindThing(List<DrawItem> moving, Vector3 middle, Vector3 eye)
    {
        foreach (var thing in moving)
            if (Sightline.IsHidden(middle, thing, eye))
                return true;
        return false;
    }

    /// <summary>From now on each pixel is remembered, if anybody is covered at all.</summary>
    public void Begin()
    {
        _remembers = Found.Count > 0;
        if (!_remembers)
            return;
        _enable(Stencil);
        _store(Keep, Keep, Replace);
    }

    /// <summary>What is drawn next; null for what never moves.</summary>
    public void Next(DrawItem? item)
    {
        if (_remembers)
            _compare(Always, item is null || Sightline.IsScenery(item) ? 1 : 0, 0xFF);
    }

    /// <summary>What comes next is seen only where scenery stands before it, once on each pixel.</summary>
    public void ShineThrough()
    {
        _remembers = false;
        _compare(Equal, 1, 0xFF);
        _store(Keep, Keep, Zero);
        _compareDepth(Greater);
    }

    public void End()
    {
        _compareDepth(LessOrEqual);
        _disable(Stencil);
    }
}
