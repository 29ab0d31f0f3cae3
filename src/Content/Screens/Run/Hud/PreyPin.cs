using Quendal.Abilities;
using Quendal.Characters;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A glinting sign with an arrow over whoever the player is told to catch, or at the edge of the picture while he is beyond it.</summary>
internal sealed class PreyPin : FollowingPin
{
    private const float Side = 64;

    /// <summary>The sign hangs so many units above his head, clear of his bar or crown.</summary>
    private const float Above = 128;

    /// <summary>From the middle of the sign to that of the arrow.</summary>
    private const float Beside = 50;

    /// <summary>Units by which it hops, and hops in a second.</summary>
    private const float Hop = 12, Pace = 1.6f;

    /// <summary>The opacity over the hero.</summary>
    private const float Faint = 0.2f;

    private readonly List<EnemyCharacter> _creatures = [];
    private readonly FadeGroup _fade = new() { TakesInput = false };
    private readonly Node _pin, _arrow, _glow;
    private readonly Predicate<EnemyCharacter> _isPrey;
    private EnemyCharacter? _prey;
    private PlayerCharacter? _hero;

    private PreyPin(Sprite sign, Predicate<EnemyCharacter> isPrey)
    {
        _isPrey = one => one.IsAlive && isPrey(one);
        _glow = Kit.Glow("#ffd34a", 3.4f * Side).At(Anchor.Center);
        _arrow = Kit.Icon(Icons.Prey, 52).At(Anchor.Center);
        _pin = Kit.Box(_glow, _arrow, Kit.Icon(sign, Side).At(Anchor.Center).Named("Sign")).Named("Pin").With(_fade)
            .Sized(Side).At(Anchor.Center).Hidden();
    }

    /// <summary>Where all are pocketers, as in their vault, none needs a sign.</summary>
    public static Node OfPocketer() => Build("Pocketer pin", Icons.Coin, static one => GoblinSpawnAlertController.IsWanted
        && one is { IsTreasureGoblin: true, IgnoreSpawnCount: true } && one.Controller.GetModule<TreasureGoblinModule>() is { IsThere: true });

    /// <summary>The line in the corner that tells to strike him has the same sign.</summary>
    public static Node OfCaller() => Build("Caller pin", Icons.Horn, static one => one.Controller.GetModule<RunawayModule>() is { Calls: true });

    protected override void Look()
    {
        World.FindAll(_creatures);
        _prey = _creatures.Find(_isPrey);
        _creatures.Clear();
    }

    private static Node Build(string name, Sprite sign, Predicate<EnemyCharacter> isPrey)
    {
        var pin = new PreyPin(sign, isPrey);
        return Kit.Box(pin._pin).Named(name).With(pin).Over();
    }

    protected override void Place()
    {
        _pin.Active = _prey.OrNull() is { } one && _isPrey(one) && Camera.Main is not null;
        if (!_pin.Active || Camera.Main is not { } camera)
            return;
        var head = _prey!.Controller.GetModule<HPBarModule>()?._hpBarPositionParent ?? _prey.Object;
        var seen = camera.ToView(head.Position);
        var aim = OnCanvas(seen);
        var beat = MathF.Abs(MathF.Sin(Clock.Time * Pace * MathF.PI));
        var isInPicture = seen is { X: > 0 and < 1, Y: > 0 and < 1 };
        _pin.Offset = isInPicture ? aim + new Vector2(0, Above + Hop * beat) : PictureEdge.PlaceFor(aim, Half, Side + Beside / 2);
        _arrow.LocalRotation = PictureEdge.Towards(aim, _pin.Offset);
        var way = Vector3.Transform(Vector3.UnitY, _arrow.LocalRotation) * Beside;
        _arrow.Offset = new Vector2(way.X, way.Y);
        _glow.LocalScale = new Vector3(0.8f + 0.3f * beat);
        _hero = _hero.OrNull() ?? World.First<PlayerCharacter>();
        _fade.Opacity = _hero is { } hero && Sight.Between(_pin.Corners.Area, hero.Object, camera) <= 0 ? Faint : 1;
    }
}
