using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>Lays out the <see cref="FloorLight"/> of a boss who changes, and breaks his light once the hero has been everywhere.</summary>
internal sealed class FloorLightModule : BaseModule
{
    /// <summary>Whoever has stood for so many seconds is not on his way there.</summary>
    private const float Idle = 0.3f;

    /// <summary>So many metres beside it is near enough for his own deed.</summary>
    private const float Beside = 0.5f;

    /// <summary>A body hides what lies so many metres behind it: whoever seems to stand on it does.</summary>
    private const float Hidden = 0.4f;

    private CreatureAbilitiesModule? _abilities;
    private TurningPointModule? _turningPoint;
    private HomeModule? _home;
    private Vector3? _goal;
    private int _laid, _done;

    /// <summary>The hero has done what was asked for at one of the places.</summary>
    public event Action<Vector3>? OnDone;

    /// <summary>The places that are still to be done.</summary>
    public List<Vector3> Places { get; private set; } = [];

    public FloorLight? Light => Controller.GetModule<EnemyGraphicsModule>()?.Body?.Get<FloorLight>();

    /// <summary>The share of them that the hero has left to him.</summary>
    public float Left => _laid == 0 ? 1 : 1 - (float)_done / _laid;

    public override void Initialize()
    {
        base.Initialize();
        (_abilities, _turningPoint) = (Controller.GetModule<CreatureAbilitiesModule>(), Controller.GetModule<TurningPointModule>());
        _home = Controller.GetModule<HomeModule>();
        if (_abilities is { KeepsBack: true })
            Listen(Lay, h => CreatureAbilitiesModule.OnRoused += h, h => CreatureAbilitiesModule.OnRoused -= h);
    }

    protected override void EachFrame()
    {
        if (Places.Count == 0)
            return;
        if (_turningPoint is not { HasWay: true } || World.First<PlayerCharacter>() is not { IsAlive: true } hero)
        {
            Places.Clear();
            return;
        }

        if (Light is { IsForDeed: true })
            return;

        // he was pushed over it
        if (Light is { Order: FloorLightOrder.BehindBoss } light && Places.Exists(IsCovered))
            Places = light.Lay(Controller.Object.Position, hero.Object.Position);
        var reached = Find(hero.Object.Position, FloorLight.Radius + Hidden);
        if (reached >= 0 || hero.Controller.GetModule<MovementModule>() is { StandsFor: < Idle })
            _abilities!.HoldLight();
        if (reached < 0)
            return;
        Finish(reached);
        if (Places.Count == 0)
            _turningPoint.Break();
    }

    /// <summary>Where the hero is to go for what lies there.</summary>
    public Vector3 GoalOf(Vector3 place) => _goal ?? place;

    /// <summary>Where his way below the floor ends: at what lies there for that, or where he wanted to go. From there he sets out next.</summary>
    public Vector3 EndOf(Vector3 from, Vector3 to)
    {
        foreach (var place in Places)
        {
            var (way, off) = ((to - from) with { Y = 0 }, (place - from) with { Y = 0 });
            var share = Math.Clamp(Vector3.Dot(off, way) / Math.Max(way.LengthSquared(), 0.01f), 0, 1);
            if (Vector3.Distance(off, way * share) < FloorLight.Radius + Beside)
                return place;
        }

        SetOutFrom(to);
        return to;
    }

    /// <summary>It lies there in the way of his own deed.</summary>
    public bool Stops(Vector3 at) => Find(at, FloorLight.Radius) >= 0;

    /// <summary>His own deed has come down there: if it has met what lies on the floor, or stands there and looks like it, it is broken.</summary>
    public bool TryBreak(Vector3 at, float within)
    {
        var met = Find(at, within + Beside);
        if (met < 0 && !World.All<HardRock>().Exists(rock => ((rock.Object.Position - at) with { Y = 0 }).Length() < within + rock.Radius))
            return false;
        if (met >= 0)
            Finish(met);
        _turningPoint!.Break(isByDeed: true);
        return true;
    }

    /// <summary>Where the next thing lies, if there is floor for it.</summary>
    /// <param name="farther">Metres more from the hero than the first.</param>
    public Vector3? Next(float farther = 0)
    {
        if (Places.Count == 0 && Light is { } light && World.First<PlayerCharacter>() is { } hero)
        {
            Places = light.Lay(Controller.Object.Position, hero.Object.Position, farther);
            SetOutFrom(Controller.Object.Position);
        }

        return Places.Count == 0 ? null : Places[0];
    }

    private void Finish(int number)
    {
        var done = Places[number];
        Places.RemoveAt(number);
        _done++;
        OnDone?.Invoke(done);
    }

    private int Find(Vector3 at, float within) => Places.FindIndex(place => ((at - place) with { Y = 0 }).Length() < within);

    private bool IsCovered(Vector3 place) => FloorLight.IsCovered(place, Controller.Object.Position);

    /// <summary>Round the place to which he is about to leap, if he does.</summary>
    private void Lay(CreatureAbilitiesModule boss)
    {
        if (boss != _abilities || !boss.IsTurning || Light is not { } light || World.First<PlayerCharacter>() is not { } hero)
            return;
        var from = _home?.Goal ?? Controller.Object.Position;
        Places = light.Lay(from, hero.Object.Position);
        (_laid, _done) = (Places.Count, 0);
        SetOutFrom(from);
    }

    private void SetOutFrom(Vector3 boss) =>
        _goal = Light is { Order: FloorLightOrder.AcrossRoom } && Places.Count > 0 ? FloorLight.Behind(Places[0], boss) : null;
}
