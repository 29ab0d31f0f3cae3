using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>On the hero's shots: they take the colour of an element and grow with his strength. What a plain one can hit stays as large as it was.</summary>
internal sealed class ShotDress : Component
{
    /// <summary>How much of a shot's own colours an element covers.</summary>
    private const float Cover = 0.85f;

    /// <summary>The light around an element's shots, at least.</summary>
    private const float LeastLight = 0.36f;

    /// <summary>Seconds in which a great light opens, and its share at first: it must not hide what is about to strike the hero who lets it go.</summary>
    private const float Opening = 0.25f, Closed = 0.2f;

    /// <summary>A shot that was aimed at nobody is smaller, and its light and its streak are so faint.</summary>
    private const float SizeOfStray = 0.75f, LightOfStray = 0.3f;

    /// <summary>Covers most of the colours of such a shot.</summary>
    private static readonly Color Dull = "#6f6a86c0";

    /// <summary>Which shot of a hero's own it becomes; null for one that looks the same whoever throws it.</summary>
    internal Func<HeroShots, Figure>? _own;

    /// <summary>The shot's first body grows with it, and the others keep their size.</summary>
    internal bool _isAsWideAsItsLight;

    private Model? _figure;
    private SceneObject? _needle;
    private Trail _trail = null!;
    private Halo _light = null!;
    private GroundMark? _shine;
    private (SphereCollider Body, float Radius)[] _bodies = [];
    private Color _streak, _glow;
    private float _width, _time, _size, _fullSize, _fullShine, _leftAt;

    /// <param name="hero">Null for a hero whose shots look as their lamp makes them.</param>
    /// <param name="element">Null for the shot's own colours.</param>
    /// <param name="size">1 for a shot without any gains.</param>
    /// <param name="pierced">How many it passes through before it ends.</param>
    /// <param name="isStray">It was aimed at nobody, and must not look as if it mattered.</param>
    public void Wear(HeroShots? hero, Color? element, float size, int pierced, bool isStray)
    {
        if (hero is not null && _own?.Invoke(hero) is { } own && _figure?.Figure != own)
            Become(hero, own);
        var light = isStray ? LightOfStray : 1;
        size *= isStray ? SizeOfStray : 1;
        Object.LocalScale = new Vector3(size);
        if (pierced > 0)
            _needle ??= Needle();
        _needle?.Active = pierced > 0;
        foreach (var (body, radius) in _bodies)
            body.Radius = _isAsWideAsItsLight && body == _bodies[0].Body ? radius : radius / size;
        _figure?.Coat = isStray ? Dull : element?.Fade(Cover) ?? Color.Clear;
        (_trail.Color, _trail.Add) = ((element ?? _streak).Fade(light), element is null ? 1 : 0.4f);
        (_trail.Width, _trail.Time) = (_width * size, _time * (1 + 0.5f * Math.Min(pierced, 3)));
        (_light.Color, _fullSize) = ((element?.Fade(0.6f) ?? _glow).Fade(light), element is null ? _size : Math.Max(_size, LeastLight));
        _leftAt = Clock.Time;
        Open();
    }

    protected override void EachFrame()
    {
        if (_isAsWideAsItsLight)
            Open();
    }

    protected override void WhenCreated()
    {
        _figure = Object.FirstBelow<Model>();
        // no query: over pairs it would be compiled when the first shot is made
        var bodies = Object.Components.OfType<SphereCollider>().ToArray();
        _bodies = Array.ConvertAll(bodies, static body => (body, body.Radius));
        (_trail, _light) = (Object.Get<Trail>()!, Object.Get<Halo>()!);
        (_streak, _width, _time) = (_trail.Color, _trail.Width, _trail.Time);
        (_glow, _size, _fullSize) = (_light.Color, _light.Size, _light.Size);
        _shine = Object.Get<GroundMark>();
        _fullShine = _shine?.Radius ?? 0;
    }

    private void Open()
    {
        var share = _isAsWideAsItsLight ? Math.Clamp((Clock.Time - _leftAt) / Opening, Closed, 1) : 1;
        _light.Size = _fullSize * share;
        _shine?.Radius = _fullShine * share;
    }

    /// <summary>Only made for who needs it. The shot hides it at its end, like the rest of itself.</summary>
    private SceneObject Needle()
    {
        var figure = new Model(ShotModels.Needle) { CastsShadow = false };
        var needle = new SceneObject { Name = "Needle", Components = { figure } };
        Object.Children.Add(needle);
        Object.Get<BaseProjectile>()?._renderers.Add(figure);
        return needle;
    }

    /// <summary>For good: a run has one hero.</summary>
    private void Become(HeroShots hero, Figure own)
    {
        _figure?.Figure = own;
        (_streak, _glow) = (hero._light, hero._light);
        foreach (var sparks in Object.GetBelow<Particles>())
            (sparks.Shape, sparks.Color, sparks.EndColor) = (hero._bits, hero._light, hero._light.Fade(0));
        foreach (var shine in Object.GetBelow<GroundMark>().Where(mark => mark.Add > 0))
            shine.Color = hero._light.Fade(shine.Color.A);
    }
}
