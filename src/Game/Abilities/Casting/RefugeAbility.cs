using System.Collections;
using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>
/// Strikes the whole floor but a circle of light round the caster, or right beside him if he stands at a wall. Whoever comes into it stands beside him as he
/// gets his breath back. The Steward puts out all light but that of the tables which he lays, one after the other: whoever has found each of them in time
/// makes him see stars. The circle stays where it was lit, also if its caster is thrown back, and waits a moment for whoever is on his way. That of a halberd
/// dances: it is lit round the hero, and goes to the halberd with whoever keeps step.
/// </summary>
internal sealed class RefugeAbility : BiddingAbility
{
    /// <summary>Metres from the caster up to which the floor is struck: no room is larger.</summary>
    public const float Farthest = 18;

    /// <summary>Seconds that somebody needs to see it and to make up his mind.</summary>
    private const float Reaction = 0.7f;

    /// <summary>What is seen to strike: so many round the hero, in rings so far from each other, in metres.</summary>
    private const int Blows = 7, Rings = 3;

    /// <summary>All that is shown at once where nobody has found it.</summary>
    public const int AllBlows = 1 + (Rings - 1) * Blows;

    private const float RingToRing = 2.3f, BlowSize = 0.9f;

    /// <summary>Metres by which each further table stands farther from the enemy.</summary>
    private const float Farther = 1.4f;

    /// <summary>Seconds for which the floor is seen to have been struck.</summary>
    private const float Flash = 0.35f;

    /// <summary>A table stays for so many seconds at most for whoever charges a shot there, and until that has flown.</summary>
    private const float LongestCharge = 2.5f, Flight = 0.5f;

    /// <summary>Seconds that somebody needs before he sets out in the dark, and for which a light waits at most for whoever comes nearer.</summary>
    private const float InTheDark = 1, LongestWay = 0.8f;

    /// <summary>With so many others in it, or so many metres beside it, his light is no refuge; nor if as many stand on the way there.</summary>
    private const int Crowd = 3, OnTheWay = 2;
    private const float Beside = 0.5f, Shoulder = 0.8f;

    /// <summary>Where he stands at a wall or an edge his light lies so many metres beside him, rather towards the hero.</summary>
    private const float Aside = 1.2f;
    private static readonly float[] Sides = [0, 45, -45, 90, -90, 135, -135, 180];

    /// <summary>Nobody else begins anything between the time that he was given and that for which the light waits.</summary>
    private const float Handover = 0.1f;

    private FloorLightModule? _floor;
    private Vector3? _place;
    private Vector3 _from;
    private float _begun, _seconds;

    /// <summary>How many of them he lays; 0 for whoever is the light himself.</summary>
    public int Tables { get; set; }

    /// <summary>It is lit round the enemy, and goes to its place while it is announced.</summary>
    public bool Dances { get; set; }

    /// <summary>Round it the enemy is safe.</summary>
    public Vector3 Place => _place is not { } place ? Caster.Object.Position with { Y = 0 } : Dances ? Vector3.Lerp(place, _from, Left) : place;

    public override (Vector3 Place, float Radius) Haven => (Place, Range);

    public override float Left => _seconds == 0 ? 1 : Math.Clamp(1 - (Clock.Time - _begun) / _seconds, 0, 1);

    protected override string Word => Tables > 0 ? "combat/way_table" : Dances ? "combat/dance" : "combat/come_close";

    protected override int LightID => 18;

    public override void Initialize()
    {
        base.Initialize();
        _floor = Caster.Controller.GetModule<FloorLightModule>();
        _areas?.Prepare(AreaEffectID, AllBlows);
    }

    public override void StopCasting()
    {
        base.StopCasting();
        _place = null;
    }

    /// <summary>Whether he is safe there: it is enough to touch it.</summary>
    public bool Spares(Vector3 place) => WayFrom(place) < Range + Rim.Touch;

    protected override bool Asks(PlayerCharacter hero) => Dances || !Spares(hero.Object.Position);

    protected override bool Suits(PlayerCharacter hero) => Tables > 0 || FindPlace(hero) is not null;

    protected override IEnumerator IE_Cast(Action callback)
    {
        var wasStruck = false;
        if (Tables > 0)
            SendHouseholdAway();
        for (var round = 0; round < Math.Max(Tables, 1); round++)
        {
            yield return IE_AwaitEndOfMercy();
            if (_enemyModule?.Enemy is not PlayerCharacter hero)
                break;
            _place = (Tables > 0 ? _floor?.Next(round * Farther) : FindPlace(hero)) ?? Caster.Object.Position with { Y = 0 };
            _seconds = Tables > 0 ? Math.Max(TargetDuration, InTheDark + WayFrom(hero.Object.Position) / PaceOf(hero)) : TargetDuration;
            _movementModule?.Stay();
            _movementModule?.LookTo(hero.Object.Position);
            _animator?.SetCasting(true);
            (_begun, _from) = (Clock.Time, hero.Object.Position with { Y = 0 });
            Bid(hero, _seconds);
            EndIn(_seconds + Handover);
            yield return IE_Announce(_seconds, () =>
            {
                Light?.Object.Position = Place;
                Light?.Share = 1 - Left;
                Remind(hero);
            });
            yield return IE_AwaitArrival(hero);
            yield return IE_AwaitShot(hero);
            Light?.BeDue();
            ShowBlows(hero.Object.Position);
            if (!Spares(hero.Object.Position))
            {
                wasStruck = true;
                Strike(hero);
            }
            else if (Tables == 0)
                TellSafety(hero);

            _isSpent = round >= Tables - 1;
            _animator?.SetCasting(false);
            yield return After.Seconds(Flash);
            if (!_isSpent || Tables == 0)
                PutOut();
        }

        if (Tables > 0 && !wasStruck)
        {
            PutOut();
            Caster.Controller.GetModule<TurningPointModule>()?.Break();
            yield break;
        }

        // the last table is there for as long as he is a shadow
        yield return IE_Rest(RestDuration, mistake: DazeModule.ShortSeconds);
        PutOut();
        Finish(callback);
    }

    private Vector3? FindPlace(PlayerCharacter hero)
    {
        var here = Caster.Object.Position with { Y = 0 };
        if (IsRefuge(here, hero))
            return here;
        var ahead = Turn.Unit((hero.Object.Position - here) with { Y = 0 }) * Aside;
        foreach (var yaw in Sides)
            if (here + Vector3.Transform(ahead, Turn.ByYaw(yaw)) is var place && IsRefuge(place, hero))
                return place;
        return null;
    }

    /// <summary>All of it is floor, he can be there in time, neither things nor a pack nor traps lie in his way, and nothing else strikes there.</summary>
    private bool IsRefuge(Vector3 place, PlayerCharacter hero)
    {
        var here = hero.Object.Position with { Y = 0 };
        return Vector3.Distance(here, place) < Range + PaceOf(hero) * (TargetDuration - Reaction) && IsFloor(place)
            && hero.Object.Get<GroundAgent>()?.CanRunTo(place, near: Range) != false && Ground.IsSafe(here, place)
            && Warnings.CountAround(place, Range) == 0 && !Warnings.IsTrap(place, Range) && !IsInPack(place, here);
    }

    /// <summary>Whether all of the refuge is floor without a trap: each line across is looked along from both ends.</summary>
    private bool IsFloor(Vector3 place)
    {
        const float inside = 0.8f;
        if (Ground.RoomAt(place) < inside * Range)
            return false;
        foreach (var yaw in Sides)
        {
            var rim = Vector3.Transform(Vector3.UnitZ * Range, Turn.ByYaw(yaw));
            if (Ground.RoomAt(place + rim) < 0 || !Ground.IsSafe(place + rim, place - rim))
                return false;
        }

        return true;
    }

    private bool IsInPack(Vector3 place, Vector3 hero)
    {
        var (ahead, length, there, between) = (Turn.Unit(place - hero), Vector3.Distance(hero, place) - Range, 0, 0);
        foreach (var one in Everybody.Here)
        {
            if (one == Caster || one is not EnemyCharacter { IsAlive: true })
                continue;
            var way = (one.Object.Position - hero) with { Y = 0 };
            var gone = Vector3.Dot(way, ahead);
            if (Vector3.Distance(way, place - hero) < Range + Beside)
                there++;
            else if (gone > 0 && gone < length && (way - ahead * gone).Length() < Shoulder)
                between++;
        }

        return there >= Crowd || between >= OnTheWay;
    }

    private void TellSafety(PlayerCharacter hero)
    {
        Light?.HasSaved = true;
        Tell(hero, "combat/safe");
    }

    /// <summary>They go out with the lights: a shot that is meant for him would end in them, and whoever was sent to a table would be struck there.</summary>
    private static void SendHouseholdAway()
    {
        foreach (var servant in World.All<EnemyCharacter>())
            if (servant is { Boss: false, IsAlive: true })
                servant.Controller.GetModule<AttributesModule>()!.Hits.Value = 0;
    }

    private void PutOut()
    {
        _place = null;
        HideLight();
        if (Tables > 0)
            _floor?.Places.Clear();
    }

    private float WayFrom(Vector3 place) => ((place - Place) with { Y = 0 }).Length();

    private static float PaceOf(PlayerCharacter hero) => Math.Max(1, hero.Controller.GetModule<MovementModule>()?.MovementSpeed ?? 0);

    /// <summary>Whoever does what he was told is not struck on the last metre.</summary>
    private IEnumerator IE_AwaitArrival(PlayerCharacter hero)
    {
        var (ends, left) = (Clock.Time + LongestWay, float.MaxValue);
        while (Clock.Time < ends && !Spares(hero.Object.Position) && WayFrom(hero.Object.Position) is var now && now < left)
        {
            left = now;
            EndIn(ends - Clock.Time);
            yield return null;
        }

        End();
    }

    /// <summary>The hero has arrived, and gets the time for a charged shot.</summary>
    private IEnumerator IE_AwaitShot(PlayerCharacter hero)
    {
        var (charge, ends, flies) = (hero.Controller.GetModule<ChargeAttackModule>(), Clock.Time + LongestCharge, Clock.Time);
        while (Tables > 0 && Clock.Time < ends && Spares(hero.Object.Position))
        {
            if (charge is { IsAiming: true })
                flies = Clock.Time + Flight;
            if (Clock.Time >= flies)
                yield break;
            yield return null;
        }
    }

    private void ShowBlows(Vector3 hero)
    {
        for (var ring = 0; ring < Rings; ring++)
            for (var i = 0; i < (ring == 0 ? 1 : Blows); i++)
            {
                var place = hero + Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(360f * i / Blows + 25 * ring)) * (RingToRing * ring);
                if (!Spares(place + Turn.Unit((Place - place) with { Y = 0 }) * BlowSize) && Ground.Nearest(place, BlowSize / 2, out _))
                    ShowBlow(place, BlowSize);
            }
    }
}
