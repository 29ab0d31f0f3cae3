using Quendal.Characters;

namespace Quendal.Content;

/// <summary>Arrows at the edge of the picture tell of creatures that are after the hero from beyond it. Where all are in sight there is none.</summary>
internal sealed class FoePins : FollowingPin
{
    private const int Most = 6;

    private const float Side = 52, Farthest = 20;

    /// <summary>From these many metres on an arrow is as faint as it gets.</summary>
    private const float Near = 7, Far = 16, Faint = 0.55f;

    private readonly List<Character> _hunters = [];
    private readonly (Node Arrow, FadeGroup Fade)[] _pins = [.. Enumerable.Range(0, Most).Select(_ => Pin())];
    private PlayerCharacter? _hero;

    public static Node Build()
    {
        var pins = new FoePins();
        return Kit.Box(pins._pins.Select(pin => pin.Arrow)).Named("Foe pins").With(pins).Over();
    }

    protected override void Look()
    {
        _hero = _hero.OrNull() ?? World.First<PlayerCharacter>();
        _hunters.Clear();
        if (_hero is { IsAlive: true })
            _hero.Controller.GetModule<NearestEnemyModule>()?.FindEnemiesInArea(_hunters, _hero.Object.Position, Vector3.UnitZ, Farthest, 360);
        _hunters.RemoveAll(static creature => creature is EnemyCharacter { IsTreasureGoblin: true }
            || creature.Controller.GetModule<RunawayModule>() is { Calls: true } // he has a pin of his own
            || creature.Controller.GetModule<BaseEnemyModule>() is not { Enemy: not null });
    }

    private static (Node, FadeGroup) Pin()
    {
        var fade = new FadeGroup { TakesInput = false };
        return (Kit.Icon(Icons.Threat, Side).At(Anchor.Center).With(fade).Hidden(), fade);
    }

    protected override void Place()
    {
        var shown = 0;
        if (Camera.Main is { } camera && _hero.OrNull() is { } hero)
            foreach (var creature in _hunters)
                if (shown < Most && creature.OrNull() is { IsAlive: true } && !IsInPicture(creature, camera, out var seen))
                    shown += Show(shown, seen, Vector3.Distance(creature.Object.Position, hero.Object.Position)) ? 1 : 0;
        for (; shown < Most; shown++)
            _pins[shown].Arrow.Active = false;
    }

    /// <summary>At the lower edge a body is still in sight when its feet are not.</summary>
    private static bool IsInPicture(Character creature, Camera camera, out Vector3 feet)
    {
        feet = camera.ToView(creature.Object.Position);
        return camera.Shows(creature.Object.Position) || camera.Shows(creature.Object.Position + Vector3.UnitY);
    }

    /// <summary>False where an arrow stands already: it tells of both.</summary>
    private bool Show(int number, Vector3 seen, float away)
    {
        var aim = OnCanvas(seen);
        var place = PictureEdge.PlaceFor(aim, Half, Side);
        for (var other = 0; other < number; other++)
            if (Vector2.Distance(_pins[other].Arrow.Offset, place) < Side)
                return false;
        var (arrow, fade) = _pins[number];
        (arrow.Active, arrow.Offset) = (true, place);
        arrow.LocalRotation = PictureEdge.Towards(aim, place);
        fade.Opacity = float.Lerp(1, Faint, Math.Clamp((away - Near) / (Far - Near), 0, 1));
        return true;
    }
}
