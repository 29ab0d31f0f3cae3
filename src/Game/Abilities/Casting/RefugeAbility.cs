using System.Collections;
using Quendal.Characters;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>
/// Strikes the whole floor but a circle of light round the caster. Whoever comes into it stands beside him as he gets his breath back. The Steward puts out all
/// light but that of the tables which he lays, one after the other: whoever has found each of them in time makes him see stars.
/// </summary>
internal sealed class RefugeAbility : BiddingAbility
{
    /// <summary>Metres from the caster up to which the floor is struck: no room is larger.</summary>
    public const float Farthest = 18;

    /// <summary>Seconds that somebody needs to see it and to make up his mind.</summary>
    private const float Reaction = 0.7f;

    /// <summary>What is seen to strike: so many round the hero, in rings so far from each other, in metres.</summary>
    private const int Blows = 7, Rings = 3;

    private const float RingToRing = 2.3f, BlowSize = 0.9f;

    /// <summary>Metres by which each further table stands farther from the enemy.</summary>
    private const float Farther = 1.4f;

    /// <summary>Seconds for which the floor is seen to have been struck.</summary>
    private const float Flash = 0.35f;

    /// <summary>A table stays for so many seconds at most for whoever charges a shot there, and until that has flown.</summary>
    private const float LongestCharge = 2.5f, Flight = 0.5f;

    private FloorLightModule? _floor;
    private Vector3? _table;

    /// <summary>How many of them he lays; 0 for whoever is the light himself.</summary>
    public int Tables { get; set; }

    /// <summary>Round it the enemy is safe.</summary>
    public Vector3 Place => _table ?? Caster.Object.Position with { Y = 0 };

    protected override string Word => "combat/come_close";

    protected override int LightID => 18;

    public override void Initialize()
    {
        base.Initialize();
        _floor = Caster.Controller.GetModule<FloorLightModule>();
        _areas?.Prepare(AreaEffectID, Blows * Rings);
    }

    /// <summary>Whether he is safe there: it is enough to touch it.</summary>
    public bool Spares(Vector3 place) => ((place - Place) with { Y = 0 }).Length() < Range + Rim.Touch;

    /// <summary>He can be there in time, nothing stands in his way, and nothing else strikes there.</summary>
    protected override bool Suits(PlayerCharacter hero)
    {
        if (Tables > 0)
            return true;
        var (here, there) = (hero.Object.Position, Caster.Object.Position);
        var pace = hero.Controller.GetModule<MovementModule>()?.MovementSpeed ?? 0;
        return ((here - there) with { Y = 0 }).Length() < Range + pace * (TargetDuration - Reaction)
            && hero.Object.Get<GroundAgent>()?.CanRunTo(there, near: Range) != false
            && Warnings.CountAround(there, Range) == 0 && !Warnings.IsTrap(there, Range);
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        var wasStruck = false;
        for (var round = 0; round < Math.Max(Tables, 1) && _enemyModule?.Enemy is PlayerCharacter hero; round++)
        {
            _table = Tables > 0 ? _floor?.Next(round * Farther) : null;
            _movementModule?.Stay();
            _movementModule?.LookTo(hero.Object.Position);
            _animator?.SetCasting(true);
            Bid(hero, TargetDuration);
            var start = Clock.Time;
            yield return IE_Announce(TargetDuration, () =>
            {
                Light?.Object.Position = Place;
                Light?.Share = (Clock.Time - start) / TargetDuration;
            });
            yield return IE_AwaitShot(hero);
            Light?.BeDue();
            ShowBlows(hero.Object.Position);
            if (!Spares(hero.Object.Position))
            {
                wasStruck = true;
                Strike(hero);
            }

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

    private void PutOut()
    {
        _table = null;
        HideLight();
        if (Tables > 0)
            _floor?.Places.Clear();
    }

    /// <summary>Whoever does what he was told has the time for it.</summary>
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
