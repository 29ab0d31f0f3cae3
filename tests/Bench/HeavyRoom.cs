/*
 * Holds the median frame of a crowded real room against a budget of one millisecond. Run takes a
 * session from the town into a room, Fill brings the creatures up to number, and then each round
 * tops up the shots with Shoot before it costs one step. Shoot and Release share the list of
 * flying shots: Release enters them, Shoot drops those that have ended.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;

namespace Bench;

/// <summary>
/// The rules of a real room at 50 frames a second, with eighty creatures of all kinds and 300 shots
/// of the hero among them. Nobody dies, and a shot that ends is shot anew.
/// </summary>
internal sealed class HeavyRoom : Bench
{
    private const int Creatures = 80, Shots = 300, WarmUp = 1500, Frames = 1000;
    private const float Endless = 1e9f, Reach = 12;

    private readonly Dice _dice = new();
    private readonly List<Projectile> _flying = [];

    public override string Name => "room";

    public override void Run()
    {
        using var budget = new Budget("rules of a heavy room, one frame", 1, "ms");
        using var session = new Session(seed: 1, Past.Beginner);
        // The outing begins from the town, and the 400 steps after it, eight seconds of play, come
        // before Fill counts who is there.
        session.Host.Until(() => Session.IsInTown, limit: 20);
        new Outing(2) { Piece = "Ground 0" }.Begin();
        session.Host.Step(400);
        var hero = Session.Get<PlayerCharacter>();
        Fill(hero.Object.Position);

        List<Cost> frames = [];
        for (var frame = 0; frame < WarmUp + Frames; frame++)
        {
            Shoot(hero);
            // Shoot stays outside the cost, so making new shots is not charged to the rules except
            // where that work falls into the step.
            frames.Add(Cost.Of(() => session.Host.Step()));
        }
        // The first 1,500 frames are dropped and the median comes from the last 1,000.
        var middle = Cost.Middle(frames[WarmUp..]);
        var (alive, triggers) = (World.All<EnemyCharacter>().Count(creature => creature.IsAlive), World.All<Collider>().Count(shape => shape.IsTrigger));
        budget.Add($"{alive} creatures, {_flying.Count} shots, {triggers} triggers in all", middle.Time, $"{middle.Thread:N2} ms of the thread");
    }

    private void Fill(Vector3 around)
    {
        var kinds = Session.Get<GameDesignDatabase>().Creatures.Values.Where(creature => creature is { Boss: false, IsTreasureGoblin: false }).ToArray();
        // Counts from the creatures that the room already has: with 5 there, 75 are summoned,
        // beginning with kind 5 of the list and wrapping round.
        for (var count = World.All<EnemyCharacter>().Count; count < Creatures; count++)
            Outing.Summon(kinds[count % kinds.Length].ID, Somewhere(around));
        foreach (var character in World.All<Character>())
        {
            var health = character.Controller.GetModule<AttributesModule>()!.Hits;
            // The maximum is raised first, so that the value at no time lies above it.
            health.MaxValue = Endless;
            health.Value = Endless;
        }
    }

    private void Shoot(PlayerCharacter hero)
    {
        var bow = hero.Controller.GetBow()!;
        _flying.RemoveAll(static shot => !shot.Object.ActiveInScene);
        // The number is fixed before the loop, so Release may add to the list meanwhile without
        // cutting it short. With 297 still flying, three are shot.
        for (var missing = Shots - _flying.Count; missing > 0; missing--)
        {
            var (from, turn) = (Somewhere(hero.Object.Position) + Vector3.UnitY, Turn.ByYaw(_dice.Float(0, 360)));
            ProjectileFactory.Instance.CreateAsync<Projectile>(1, from, turn, null, bow, (shot, it) => bow.TryHit(shot, it), null, 1, 0, 0, Release, null);
        }
    }

    private void Release(Projectile shot)
    {
        shot.Release(12);
        _flying.Add(shot);
    }

    /// <summary>
    /// Picks a spot up to 12 to either side and 0 to 24 along Z, then takes the nearest ground to
    /// it.
    /// </summary>
    private Vector3 Somewhere(Vector3 around)
    {
        Ground.Nearest(around + new Vector3(_dice.Float(-Reach, Reach), 0, _dice.Float(0, 2 * Reach)), 2 * Reach, out var place);
        return place;
    }
}
