using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using static Playing.Paths;

namespace Playing;

/// <summary>The player in a fight. The hero shoots only while he stands, so he stands wherever that is safe, and no longer than it is.</summary>
internal sealed class Fighter(Hands hands, Sight sight)
{
    private const float Step = 1.3f;

    /// <summary>The danger from a shot that passes near him but does pass.</summary>
    private const float Graze = 1;

    private double _lastCharge, _hurt, _ran, _walked, _aimed, _free;
    private float _health;
    private Vector2 _away;

    /// <summary>The hero does not shoot meanwhile, so it is the time to get away.</summary>
    private bool IsCharging => hands.AreCharging;

    private static bool SpinsWhenCharged =>
        World.First<PlayerCharacter>()?.Controller.GetModule<BonusesModule>()?.GetBonusValue(BonusType.Whirldwind) > 0;

    private static GroundGrid? Floor => Ground.Grid;

    /// <summary>He keeps a metre nearer than the hero shoots, and rather two.</summary>
    private static float FarthestShot => World.First<PlayerRangedWeaponCombatModule>()!.GetAttackRange - 1;

    private static float ShootingDistance => FarthestShot - 1;

    /// <summary>An ability fires when he stops, so he takes a step now and then.</summary>
    private bool IsRestless => Clock.RealTime - _walked > 4;

    public void Fight(Vector2 here, bool isTiredOfLife)
    {
        var there = sight.Creatures.Select(creature => Sight.Flat(creature.Object.Position)).MinBy(place => Vector2.Distance(place, here));
        var distance = Vector2.Distance(here, there);
        if (isTiredOfLife)
            Walk(distance > 0.8f ? WayTo(here, there) : Ways8[Dice.Looks.Int(0, 8)]);
        else if (sight.Bidding is { } bidding)
            Walk(Answer(here, bidding));
        else if (IsImpatient())
            Walk(IsTooFar(distance) || !HasShot(here, there) ? WayTo(here, there) : default);
        else if (IsTold())
            Walk(Leave(here, there));
        else if (IsCharging || IsThreatened(here) || (sight.Crowd(here) > 0.4f && HasBreath()))
            Walk(SafestWay(here, there, mayStay: true));
        else if (FindLight(here) is { } light)
            Walk(Vector2.Distance(here, light) < FloorLight.Radius / 2 ? default : Advance(here, WayTo(here, light)));
        else if (FindPost(here) is { } post)
            Walk(Advance(here, WayTo(here, post)));
        else if (IsTooFar(distance) || !HasShot(here, there))
            Walk(Advance(here, WayTo(here, there)));
        else
            Walk(IsRestless ? SafestWay(here, there, mayStay: false) : default);
        Charge(here, there);
    }

    /// <summary>Of the ways that lead into no trap, or out of one, the nearest to the wished one. Waiting is better than going back.</summary>
    public Vector2 PastTraps(Vector2 here, Vector2 wished)
    {
        if (!sight.IsTrapped(here) && !sight.IsTrapped(here + wished * Step / 2))
            return wished;
        return Ways8.Where(way => Floor!.Sight(here, here + way * Step / 2)).Append(default).MinBy(way =>
            (sight.IsTrapped(here + way * Step / 2) ? 4 : 0) + (sight.IsTrapped(here + way * Step) ? 2 : 0) - Vector2.Dot(way, wished));
    }

    /// <summary>A novice does not know how far the hero shoots: he waits for him to take aim, and then goes nearer.</summary>
    private bool IsTooFar(float distance)
    {
        const float doubt = 2;
        if (!sight.IsNovice)
            return distance > FarthestShot;
        if (World.First<PlayerCharacter>()?.Controller.GetModule<BaseEnemyModule>()?.Enemy is not null)
            _aimed = Clock.RealTime;
        return Clock.RealTime - _aimed > doubt;
    }

    /// <summary>That he has stayed on one spot for too long, and has had the time to read it.</summary>
    private bool IsTold()
    {
        const float reading = 1;
        if (World.First<PlayerCharacter>()?.Controller.GetModule<RootsModule>() is not { HasTakenRoot: true })
            (_free, _away) = (Clock.RealTime, default);
        return Clock.RealTime - _free > reading;
    }

    /// <summary>He goes on until he has left it, and does not turn back half way.</summary>
    private Vector2 Leave(Vector2 here, Vector2 enemy)
    {
        if (_away == default || Floor?.Sight(here, here + _away * Step) != true)
            _away = SafestWay(here, enemy, mayStay: false);
        return _away;
    }

    private bool IsThreatened(Vector2 here) => sight.Danger(here) + sight.Shots(here, here) > Graze;

    private void Walk(Vector2 way)
    {
        hands.Walk(way);
        if (way != default)
            _walked = Clock.RealTime;
    }

    /// <summary>He stands still, or runs into the light and stays there.</summary>
    private static Vector2 Answer(Vector2 here, BiddingAbility bidding)
    {
        const float within = 0.6f;
        return bidding is RefugeAbility { Place: var light } && Sight.Flat(light) is var there && Vector2.Distance(here, there) > bidding.Range - within
            ? WayTo(here, there)
            : default;
    }

    /// <summary>The lamp that he has to hold, or the nearest thing on which the light of a boss hangs. A novice takes that for scenery.</summary>
    private Vector2? FindLight(Vector2 here) => World.First<FillingLamp>() is { Activity.IsRunning: true } lamp
        ? Sight.Flat(lamp.Object.Position)
        : !sight.IsNovice && sight.Creatures.Find(one => one.Boss)?.Controller.GetModule<FloorLightModule>() is { Places: { Count: > 0 } places }
            ? places.Select(Sight.Flat).MinBy(place => Vector2.Distance(place, here))
            : null;

    /// <summary>Somebody helps all others from afar, and nobody stands in the way. A novice fights whoever comes to him.</summary>
    private Vector2? FindPost(Vector2 here)
    {
        if (sight.IsNovice || sight.Crowd(here) > 0)
            return null;
        var post = sight.Creatures.FindAll(static one => one.Controller.GetModule<PostModule>() is { IsKept: true })
            .Select(static one => Sight.Flat(one.Object.Position)).DefaultIfEmpty(here).MinBy(post => Vector2.Distance(post, here));
        return Vector2.Distance(post, here) > ShootingDistance ? post : null;
    }

    /// <summary>He lets a shot pass before he crosses its way.</summary>
    private Vector2 Advance(Vector2 here, Vector2 way) => sight.Shots(here, here + way * Step) > Graze ? default : PastTraps(here, way);

    /// <summary>Shots fly over water and chasms. When they have long done nothing, he wants a way for his feet as well.</summary>
    private bool HasShot(Vector2 here, Vector2 there) =>
        Floor?.Sight(here, there) != false
        || (!IsImpatient() && !Physics.Ray(new(here.X, 1, here.Y), Vector3.Normalize(new(there.X - here.X, 0, there.Y - here.Y)),
            Vector2.Distance(here, there), GameLayers.Walls, out _));

    /// <summary>When nobody was hurt for long, he goes for them, whatever it costs.</summary>
    private bool IsImpatient()
    {
        const float patience = 15, anger = 5;
        var health = sight.Creatures.Sum(creature => creature.Controller.GetModule<AttributesModule>()!.Hits.Value);
        if (health != _health || Clock.RealTime - _hurt > patience + anger)
            (_health, _hurt) = (health, Clock.RealTime);
        return Clock.RealTime - _hurt > patience;
    }

    /// <summary>Limits retreating: he steps back for a moment, and then he strikes.</summary>
    private bool HasBreath()
    {
        const float run = 1, stand = 1.5f;
        if (Clock.RealTime - _ran > run + stand)
            _ran = Clock.RealTime;
        return Clock.RealTime - _ran < run;
    }

    /// <summary>
    /// Charges a shot once all sparks are lit, or now and then, while nobody is near; the ring around the hero's feet tells when to let go. A novice has no eye
    /// for sparks. Whoever has taken the whirlwind would spin far from everybody, and shoots on instead.
    /// </summary>
    private void Charge(Vector2 here, Vector2 there)
    {
        const float pause = 12, breath = 1, longest = 5;
        if (_lastCharge == 0)
            _lastCharge = Clock.RealTime;
        // the shot roots him for a moment
        var isFull = World.First<ChargeAttackModule>() is { Progress.Value: >= 1 } && !IsThreatened(here) && hands.Aim(there);
        var passed = Clock.RealTime - _lastCharge;
        var hasSparks = !sight.IsNovice && World.First<SparksModule>() is { AreFull: true };
        if (IsCharging ? isFull || passed > longest : !SpinsWhenCharged && Vector2.Distance(here, there) > 3.5f && passed > (hasSparks ? breath : pause))
        {
            hands.Charge(!IsCharging);
            _lastCharge = Clock.RealTime;
        }
    }

    private Vector2 SafestWay(Vector2 here, Vector2 enemy, bool mayStay)
    {
        var (best, least) = (default(Vector2), mayStay ? Cost(here) + 0.1f : float.MaxValue);
        foreach (var way in Ways8)
            foreach (var steps in (ReadOnlySpan<float>)[0.55f, 1, 2])
            {
                var place = here + way * (steps * Step);
                if (Floor?.Sight(here, place) != true)
                    break;
                var cost = Cost(place) + 0.3f * steps + 0.3f * sight.Danger(here + way * Step / 2);
                if (cost < least)
                    (best, least) = (way, cost);
            }

        return best;

        float Cost(Vector2 place) =>
            sight.Danger(place) + sight.Shots(here, place) + sight.Crowd(place) + 0.15f * MathF.Abs(Vector2.Distance(place, enemy) - ShootingDistance);
    }
}
