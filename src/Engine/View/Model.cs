using System.Numerics;

namespace Quendal.Engine;

/// <summary>A figure standing where its object stands, moved by its rig.</summary>
public class Model : Drawable
{
    /// <summary>How far limbs reach beyond the figure at rest, as a share.</summary>
    private const float Swing = 1.5f;

    private readonly Dictionary<string, SceneObject> _mounts = [];
    private DrawItem? _item;
    private Figure? _figure;
    private Rig? _rig;
    private Matrix4x4[] _local = [];
    private Color _flash;
    private Vector3 _middle;
    private float _flashLeft, _flashTime = 1, _reach;

    public Model() { }

    public Model(Figure figure) => Figure = figure;

    public Figure? Figure
    {
        get => _figure;
        set
        {
            if (_figure == value)
                return;
            // who only changes his clothes goes on moving
            if (value is null || _figure?.HasPartsOf(value) != true)
                _rig = null;
            _figure = value;
            _item = value is null
                ? null
                : new DrawItem(value.Mesh, value.PartCount) { Figure = value, CastsShadow = CastsShadow, Rests = Rests, Layer = _item?.Layer ?? 0 };
            _local = new Matrix4x4[value?.PartCount ?? 0];
            if (value is null)
                return;
            value.Solve(Matrix4x4.Identity, _rig is null ? default : _rig.Pose, _local);
            (_middle, _reach) = (value.Bounds.Centre, value.Bounds.Size.Length() * 0.5f * Swing);
        }
    }

    /// <summary>Plays the figure's clips; null if it has none.</summary>
    public Rig? Rig => _figure is { Movements.Any: true } known ? _rig ??= new Rig(known) : null;

    /// <summary>Null for the figure's own colours.</summary>
    public Material? Material { get; set; }

    /// <summary>Replaces the model's own colours and its glow, as far as this colour is opaque: ice, stone.</summary>
    public Color Coat { get; set; }

    /// <summary>The colour of its outline; transparent for none. Crowds are drawn without.</summary>
    public Color Contour { get; set; }

    /// <summary>
    /// Transparent for none. Round whoever has a silhouette a broad band of this colour; for others an outline that is seen through whoever stands before
    /// them.
    /// </summary>
    public Color Alarm { get; set; }

    /// <summary>0 to 1: how faint flames, lights and smoke grow beside whoever has a silhouette, since something there matters more.</summary>
    public float Hush { get; set; }

    /// <summary>Its shape in this colour wherever something hides it; transparent for none.</summary>
    public Color Silhouette { get; set; }

    public bool CastsShadow
    {
        get;
        set
        {
            field = value;
            if (_item is not null)
                _item.CastsShadow = value;
        }
    } = true;

    /// <summary>It has one part, and stays where and as it is, so that a camera at rest keeps it together with the scenery.</summary>
    public bool Rests
    {
        get;
        set
        {
            field = value;
            if (_item is not null)
                _item.Rests = value;
        }
    }

    internal override DrawItem? Item => _item;

    /// <summary>Colours it for a moment: cream when struck.</summary>
    public void Flash(Color colour, float seconds = 0.2f) => (_flash, _flashLeft, _flashTime) = (colour, seconds, seconds);

    /// <summary>An object that follows a named place on the body, for weapons and effects. An unknown place is the body's root.</summary>
    public SceneObject Mount(string name)
    {
        if (_mounts.TryGetValue(name, out var known) && known.Exists())
            return known;
        var mount = new SceneObject { Name = name };
        Object.Children.Add(mount);
        _mounts[name] = mount;
        Follow(name, mount);
        return mount;
    }

    internal override void Joined()
    {
        base.Joined();
        if (_item is not null)
            _item.Layer = Object.Layer;
    }

    internal override void Advance(float seconds)
    {
        if (_figure is not { } known)
            return;
        _flashLeft = Math.Max(0, _flashLeft - seconds);
        if (Rig is { Moves: true } moved)
        {
            if (!moved.Moved)
                moved.Advance(seconds);
            known.Solve(Matrix4x4.Identity, moved.Pose, _local);
        }
        foreach (var (name, mount) in _mounts)
            Follow(name, mount);
    }

    internal override void Arrange()
    {
        if (_item is not { } drawn)
            return;
        var (position, rotation, scale) = Object.DrawnPose;
        var world = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(position);
        for (var i = 0; i < _local.Length; i++)
            drawn.Parts[i] = _local[i] * world;
        drawn.Centre = Vector3.Transform(_middle, world);
        drawn.Radius = _reach * Math.Max(scale.X, scale.Y);
        var share = _flashLeft / _flashTime;
        var tint = share > 0 ? _flash.Fade(share) : Material?.Tint ?? Color.Clear;
        drawn.Tint = new Vector4(tint.Rgb, tint.A);
        drawn.Coat = new Vector4(Coat.Rgb, Coat.A);
        drawn.Contour = new Vector4(Contour.Rgb, Contour.A);
        drawn.Alarm = new Vector4(Alarm.Rgb, Alarm.A);
        drawn.Hush = Hush;
        drawn.Silhouette = new Vector4(Silhouette.Rgb, Silhouette.A);
        var outline = Material?.Outline ?? Color.Clear;
        drawn.Outline = new Vector4(outline.Rgb * outline.A, Material is { } painted && painted.Has("_AnimationPosition") ? painted["_AnimationPosition"] : 1);
    }

    private void Follow(string name, SceneObject mount)
    {
        if (_figure is not { } known || !Matrix4x4.Decompose(known.Place(name, _local), out _, out var turn, out var at))
            return;
        if (mount.LocalPosition == at && mount.LocalRotation == turn)
            return;
        (mount.LocalPosition, mount.LocalRotation) = (at, turn);
    }
}
