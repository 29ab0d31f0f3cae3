using Quendal.Abilities;
using Quendal.Characters;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A glinting coin with an arrow over the pocketer that is to be caught, or at the edge of the picture while he is beyond it.</summary>
internal sealed class PocketerPin : Component
{
    private const float Side = 64, Interval = 0.2f;

    /// <summary>The coin hangs so many metres over his feet, and so many units above that, clear of his bar.</summary>
    private const float Head = 1.5f, Above = 104;

    /// <summary>From the middle of the coin to that of the arrow.</summary>
    private const float Beside = 50;

    /// <summary>Units by which it hops, and hops in a second.</summary>
    private const float Hop = 12, Pace = 1.6f;

    private readonly List<EnemyCharacter> _creatures = [];
    private readonly Node _pin, _arrow, _glow;
    private EnemyCharacter? _pocketer;
    private double _next;

    private PocketerPin()
    {
        _glow = Kit.Glow("#ffd34a", 3.4f * Side).At(Anchor.Center);
        _arrow = Kit.Icon(Icons.Prey, 52).At(Anchor.Center);
        _pin = Kit.Box(_glow, _arrow, Kit.Icon(Icons.Coin, Side).At(Anchor.Center).Named("Loot")).Named("Pin").With(new FadeGroup { TakesInput = false })
            .Sized(Side).At(Anchor.Center).Hidden();
    }

    public static Node Build()
    {
        var pin = new PocketerPin();
        return Kit.Box(pin._pin).Named("Pocketer pin").With(pin).Over();
    }

    protected override void WhenCreated() => Canvas.BeforeDraw += Place;

    protected override void WhenDestroyed() => Canvas.BeforeDraw -= Place;

    /// <summary>Where all are pocketers, as in their vault, none needs a sign.</summary>
    protected override void EachFrame()
    {
        if (Clock.Time < _next)
            return;
        _next = Clock.Time + Interval;
        _pocketer = null;
        if (!GoblinSpawnAlertController.IsWanted)
            return;
        World.FindAll(_creatures);
        _pocketer = _creatures.Find(static one => one is { IsTreasureGoblin: true, IgnoreSpawnCount: true, IsAlive: true });
        _creatures.Clear();
    }

    private void Place()
    {
        var isThere = _pocketer.OrNull() is { IsAlive: true } one && one.Controller.GetModule<TreasureGoblinModule>() is { IsThere: true };
        _pin.Active = isThere && Camera.Main is not null;
        if (!_pin.Active)
            return;
        var half = new Vector2(((Node)Object).Rect.Width, ((Node)Object).Rect.Height) / 2;
        var seen = Camera.Main!.ToView(_pocketer!.Object.Position + Head * Vector3.UnitY);
        var aim = (new Vector2(seen.X, seen.Y) * 2 - Vector2.One) * half;
        var beat = MathF.Abs(MathF.Sin(Clock.Time * Pace * MathF.PI));
        var isInPicture = seen is { X: > 0 and < 1, Y: > 0 and < 1 };
        _pin.Offset = isInPicture ? aim + new Vector2(0, Above + Hop * beat) : PictureEdge.PlaceFor(aim, half, Side + Beside / 2);
        _arrow.LocalRotation = PictureEdge.Towards(aim, _pin.Offset);
        var way = Vector3.Transform(Vector3.UnitY, _arrow.LocalRotation) * Beside;
        _arrow.Offset = new Vector2(way.X, way.Y);
        _glow.LocalScale = new Vector3(0.8f + 0.3f * beat);
    }
}
