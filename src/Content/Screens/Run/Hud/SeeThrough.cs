using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Content;

/// <summary>
/// What it stands on fades while the hero is behind it, a boss, whoever is about to strike, or a shot; corners of the display, while anybody is, or the door
/// through which the hero has just come.
/// </summary>
internal sealed class SeeThrough : Component
{
    /// <summary>Seconds between two looks at who fights, and how fast it fades.</summary>
    private const float Look = 1, Speed = 6;

    /// <summary>Units to either side of a fighter that his bar and his signs take up, and which of them may be hidden as long as he is seen himself.</summary>
    private const float Signs = 60, MayBeHidden = -40;

    /// <summary>Where the shots of others than the hero are seen in this frame: several parts of the display ask.</summary>
    private static readonly List<Vector2> SeenShots = [];
    private static long _shotsAreOf = -1;

    private readonly List<Character> _fighters = [];
    private readonly List<float> _heights = [];
    private readonly List<WayIn> _doors = [];
    private double _next;

    internal required FadeGroup _fade;

    /// <summary>Whether all who fight are to be seen.</summary>
    internal bool _isForAll;

    /// <summary>So many units away somebody counts as hidden; below zero he has to be behind it with more than his edge.</summary>
    internal float _near = MayBeHidden;

    static SeeThrough() => Statics.OnReset(() => _shotsAreOf = -1);

    /// <summary>Whether a shut door behind it matters, too.</summary>
    internal bool _isForDoors;

    /// <summary>How much is left.</summary>
    internal required float _veil;

    /// <summary>It stays whole while this is seen, which has to be read.</summary>
    internal Node? _news;

    /// <summary>The node with it upon it.</summary>
    public static Node On(Node node, float veil, Node? news = null)
    {
        var fade = new FadeGroup { TakesInput = false };
        return node.With(fade, new SeeThrough { _fade = fade, _veil = veil, _news = news });
    }

    /// <summary>A corner of the display that lies over the floor.</summary>
    /// <param name="keepsTexts">What is written there can be read all the same.</param>
    /// <param name="veil">How much is left.</param>
    public static Node Corner(Node node, bool keepsTexts = false, float veil = 0.25f)
    {
        var fade = new FadeGroup { KeepsTexts = keepsTexts };
        return node.With(fade, new SeeThrough { _fade = fade, _veil = veil, _isForAll = true, _isForDoors = true, _near = Signs });
    }

    /// <summary>What the player presses in a fight he finds at any moment, also before a door, and whoever stands behind it.</summary>
    public static Node Button(Node node)
    {
        var fade = new FadeGroup();
        return node.With(fade, new SeeThrough { _fade = fade, _veil = 0.65f, _isForAll = true, _near = Signs });
    }

    /// <summary>News at the side of a fight: its words are read all the same.</summary>
    public static Node Card(Node card)
    {
        var fade = new FadeGroup { KeepsTexts = true };
        return card.With(fade, new SeeThrough { _fade = fade, _veil = 0.35f, _isForAll = true });
    }

    protected override void EachFrameLate()
    {
        if (Clock.TotalTime >= _next)
        {
            _next = Clock.TotalTime + Look;
            _fighters.Clear();
            foreach (var one in Everybody.Here)
                if (one.IsAlive)
                    _fighters.Add(one);
            if (_isForDoors)
                World.FindAll(_doors);
            _heights.Clear();
            foreach (var one in _fighters)
                _heights.Add(HeightOf(one));
        }

        var change = Speed * Clock.RealDelta;
        var opacity = Math.Clamp(Left(), _fade.Opacity - change, _fade.Opacity + change);
        if (opacity != _fade.Opacity)
            _fade.Opacity = opacity;
    }

    private float Left()
    {
        if (Camera.Main is not { } camera || _news is { ActiveInScene: true })
            return 1;
        var corners = ((Node)Object).Corners;
        var (place, near) = (Rect.Between(corners.LowerLeft, corners.UpperRight), _isForAll ? _near * Screen.Unit : 0);
        for (var i = 0; i < _fighters.Count; i++)
            if (_fighters[i].Exists() && Sight.IsWithin(near, place, _fighters[i].Object, camera, _heights[i]) && (_isForAll || Matters(_fighters[i])))
                return _veil;
        foreach (var door in _doors)
            if (door.Exists() && door.IsBehindHero && Sight.Between(place, door.Object, camera) <= 0)
                return _veil;
        return HidesShot(place, camera) ? _veil : 1;
    }

    private static bool Matters(Character one) =>
        one is PlayerCharacter or EnemyCharacter { Boss: true } || one.Controller.GetModule<DazeModule>() is { Threatens: true };

    private static bool HidesShot(Rect place, Camera camera)
    {
        if (_shotsAreOf != Frame.Number)
            FindShots(camera);
        foreach (var shot in SeenShots)
            if (place.Contains(shot))
                return true;
        return false;
    }

    /// <summary>What comes down from above has its mark on the floor.</summary>
    private static void FindShots(Camera camera)
    {
        _shotsAreOf = Frame.Number;
        SeenShots.Clear();
        if (!ProjectileFactory.IsCreated)
            return;
        foreach (var shot in ProjectileFactory.Instance.Flying)
            if (shot is { IsDestroyed: false, Owner: not PlayerCharacter } and not LandingProjectile)
                SeenShots.Add(Sight.Of(shot.Object.Position, camera));
    }

    private static float HeightOf(Character one) => one.Controller.GetModule<EnemyGraphicsModule>()?.Body?.Get<BodySize>()?.Height ?? 0;
}
