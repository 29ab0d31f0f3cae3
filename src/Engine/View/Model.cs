using System.Numerics;

namespace Quendal.Engine;

/// <summary>A figure standing where its object stands, moved by its rig.</summary>
public class Model : Drawable
{
    /// <summary>How far limbs reach beyond the figure at rest, as a share.</summary>
    private const float Swing = 1.5f;

    private readonly Dictionary<string, SceneObject> mounts = [];
    private DrawItem? item;
    private Figure? figure;
    private Rig? rig;
    private Matrix4x4[] local = [];
    private Color flash;
    private Vector3 middle;
    private float flashLeft, flashTime = 1, reach;

    public Model() { }

    public Model(Figure figure) => Figure = figure;

    public Figure? Figure
    {
        get => figure;
        set
        {
            if (figure == value)
                return;
            figure = value;
            rig = null;
            item = value == null ? null : new DrawItem(value.Mesh, value.PartCount) { Figure = value, CastsShadow = CastsShadow };
            local = new Matrix4x4[value?.PartCount ?? 0];
            if (value == null)
                return;
            value.Solve(Matrix4x4.Identity, default, local);
            (middle, reach) = (value.Bounds.Centre, value.Bounds.Size.Length() * 0.5f * Swing);
        }
    }

    /// <summary>Plays the figure's clips; null without a figure.</summary>
    public Rig? Rig => figure is { } known ? rig ??= new Rig(known) : null;

    /// <summary>Null for the figure's own colours.</summary>
    public Material? Material { get; set; }

    /// <summary>Replaces the model's own colours and its glow, as far as this colour is opaque: ice, stone.</summary>
    public Color Coat { get; set; }

    /// <summary>The colour of its outline; transparent for none. Crowds are drawn without.</summary>
    public Color Contour { get; set; }

    /// <summary>Its shape in this colour wherever something hides it; transparent for none.</summary>
    public Color Silhouette { get; set; }

    public bool CastsShadow
    {
        get;
        set
        {
            field = value;
            if (item != null)
                item.CastsShadow = value;
        }
    } = true;

    internal override DrawItem? Item => item;

    /// <summary>Colours it for a moment: cream when struck.</summary>
    public void Flash(Color colour, float seconds = 0.2f) => (flash, flashLeft, flashTime) = (colour, seconds, seconds);

    /// <summary>An object that follows a named place on the body, for weapons and effects. An unknown place is the body's root.</summary>
    public SceneObject Mount(string name)
    {
        if (mounts.TryGetValue(name, out var known) && known.Exists())
            return known;
        var mount = new SceneObject { Name = name };
        Object.Children.Add(mount);
        mounts[name] = mount;
        Follow(name, mount);
        return mount;
    }

    internal override void Joined()
    {
        base.Joined();
        if (item != null)
            item.Layer = Object.Layer;
    }

    internal override void Advance(float seconds)
    {
        if (figure is not { } known)
            return;
        flashLeft = Math.Max(0, flashLeft - seconds);
        if (Rig is { Moves: true } moved)
        {
            if (!moved.Moved)
                moved.Advance(seconds);
            known.Solve(Matrix4x4.Identity, moved.Pose, local);
        }
        foreach (var (name, mount) in mounts)
            Follow(name, mount);
    }

    internal override void Arrange()
    {
        if (item is not { } drawn)
            return;
        var (position, rotation, scale) = Object.DrawnPose;
        var world = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(position);
        for (var i = 0; i < local.Length; i++)
            drawn.Parts[i] = local[i] * world;
        drawn.Centre = Vector3.Transform(middle, world);
        drawn.Radius = reach * Math.Max(scale.X, scale.Y);
        var share = flashLeft / flashTime;
        var tint = share > 0 ? flash.Fade(share) : Material?.Tint ?? Color.Clear;
        drawn.Tint = new Vector4(tint.Rgb, tint.A);
        drawn.Coat = new Vector4(Coat.Rgb, Coat.A);
        drawn.Contour = new Vector4(Contour.Rgb, Contour.A);
        drawn.Silhouette = new Vector4(Silhouette.Rgb, Silhouette.A);
        var outline = Material?.Outline ?? Color.Clear;
        drawn.Outline = new Vector4(outline.Rgb * outline.A, Material is { } painted && painted.Has("_AnimationPosition") ? painted["_AnimationPosition"] : 1);
    }

    private void Follow(string name, SceneObject mount)
    {
        if (figure is not { } known || !Matrix4x4.Decompose(known.Place(name, local), out _, out var turn, out var at))
            return;
        if (mount.LocalPosition == at && mount.LocalRotation == turn)
            return;
        (mount.LocalPosition, mount.LocalRotation) = (at, turn);
    }
}
