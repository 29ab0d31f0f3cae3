using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The traps that a plan names. Each shows where it will strike before it does.</summary>
internal static partial class Traps
{
    /// <summary>What a boss's room does for him is to be feared as much as he is.</summary>
    private const float GreatBlow = 3.5f;

    /// <summary>The share of the hero's health that it takes on Medium in the last arenas.</summary>
    private const float OfBoss = 0.13f;

    /// <summary>A trap's shots fly just above the lines that announce them: from the camera's height, higher ones would seem to fly beside these.</summary>
    private const float LowShot = 0.25f;

    /// <param name="isHarmless">A hit costs no health, and cannot be dodged: in an activity it costs points.</param>
    public static IEnumerable<SceneObject> In(Plan plan, bool isHarmless)
    {
        var hasBoss = plan.Find(Signs.Boss).Any();
        return
        [
            .. Each(Signs.Spikes, (at, isLate) => Spikes(at, isLate, isHarmless)),
            .. Each(Signs.Spring, (at, _) => Spring(at, isHarmless)),
            .. Each(Signs.Thorns, (at, isLate) => hasBoss
                ? ForBoss(Thorns(at, isLate, isHarmless)) : Luring(Thorns(at, isLate, isHarmless), 0.6f, isHarmless)),
            .. Each(Signs.LooseRoof, (at, isLate) => LooseRoof(at, isLate, Blow(isHarmless))),
            .. Each(Signs.SteamVent, (at, isLate) => SteamVent(at, isLate, Blow(isHarmless))),
            .. Each(Signs.Blade, (at, isLate) => Blade(at, isLate, Blow(isHarmless))),
            .. plan.HasLooseBridges ? Bridges(plan, isHarmless) : [],
            .. Each(Signs.Sweeper, (at, _) => Sweeper(at, Blow(isHarmless))),
            .. Each(Signs.Gust, (at, isLate) => Gust(at, isLate, plan, isHarmless)),
            .. Each(Signs.HangingLamp, (at, _) => HangingLamp(at, Blow(isHarmless, 1.5f))),
            .. Each(Signs.Tar, (at, _) => Tar(at)),
            .. Each(Signs.Nettles, (at, _) => Nettles(at, Blow(isHarmless, 0.25f))),
            .. Each(Signs.Coals, (at, _) => Coals(at, Blow(isHarmless, 0.25f))),
            .. Each(Signs.Trunk, (at, isLate) => Trunk(new Row(at, plan), isLate, Blow(isHarmless, 1.5f))),
            .. Each(Signs.Cart, (at, isLate) => Cart(new Row(at, plan), isLate, Blow(isHarmless, 1.5f))),
            .. Each(Signs.Carp, (at, isLate) => Carp(new Row(at, plan), isLate, Blow(isHarmless, GreatBlow, OfBoss))),
            .. Each(Signs.Crown, (at, _) => Crown(new Row(at, plan), Blow(isHarmless, GreatBlow, OfBoss))),
            .. Each(Signs.Orrery, (at, _) => Orrery(at, () => Blow(isHarmless, GreatBlow))),
            .. Each(Signs.Turntable, (at, _) => Turntable(at, Blow(isHarmless, 2.2f))),
            .. Each(Signs.Mill, (at, _) => Mill(new Row(at, plan), Blow(isHarmless))),
            .. Each(Signs.SteamPipe, (at, isLate) => SteamPipe(new Row(at, plan), isLate, Blow(isHarmless))),
            .. plan.Find(Signs.SpikeRow).SelectMany((at, i) => SpikeRow(new Row(at, plan), i % 2 == 1, isHarmless)),
            .. Each(Signs.Darts, (at, isLate) => Turret(new Row(at, plan), isLate)),
        ];

        IEnumerable<SceneObject> Each(char sign, Func<Vector2, bool, SceneObject> trap) => plan.Find(sign).Select((at, i) => trap(at, i % 2 == 1));
    }

    /// <param name="share">Of the hero's full health; 0 if that follows from its strength.</param>
    public static TrapCombatModule Blow(bool isHarmless, float multiplier = 1, float share = 0) =>
        new() { _trapDamageMultiplier = isHarmless ? 0 : multiplier, _share = isHarmless ? 0 : share };

    private static SceneObject Facing(Row row, SceneObject trap)
    {
        trap.Rotation = Turn.Along(new Vector3(row.Way.X, 0, 0));
        return trap;
    }

    /// <summary>Where a trap stands at a wall, and the cells along which it strikes.</summary>
    private sealed record Row(Vector2 At, Plan Plan)
    {
        public Vector2 Way { get; } = new(-MathF.Sign(At.X), 0);

        public List<Vector2> Cells { get; } = [.. Plan.Lane(At)];

        public float Length => Cells.Count * Plan.Cell;
    }
}
