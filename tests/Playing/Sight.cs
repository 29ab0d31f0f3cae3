/*
 * Collects the threats in the running scene and rates places on the ground against them, where 0
 * means no threat and more is worse. Look has to run before the ratings and again as the fight
 * moves on, because it alone refills the lists. Blows and shots are stored as positions of that
 * moment, while creatures, marks and traps are kept as objects and read at each question.
 * Distances are measured on the ground plane, with height dropped by Flat.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Dungeon;

namespace Playing;

/// <summary>What a player sees of a fight, and where in it he would not like to stand.</summary>
internal sealed class Sight
{
    /// <summary>Metres that a shot is watched ahead, and how near it may pass.</summary>
    private const float ShotReach = 5, ShotWidth = 0.85f;

    /// <summary>Nearer than this a creature strikes.</summary>
    private const float ArmsLength = 2.6f;

    private readonly List<(Vector2 Place, float Reach)> _blows = [];
    /// <summary>
    /// Way has length one, so a dot product with it gives metres along the flight.
    /// </summary>
    private readonly List<(Vector2 Place, Vector2 Way)> _shots = [];
    private readonly List<BaseAreaTarget> _areas = [];
    private readonly List<ProjectileTarget> _lines = [];
    private List<SceneObject> _traps = [];

    public List<EnemyCharacter> Creatures { get; private set; } = [];

    public void Look()
    {
        Creatures = World.All<EnemyCharacter>().FindAll(creature => creature.IsAlive);
        _blows.Clear();
        foreach (var creature in Creatures)
            if (creature.Controller.GetModule<MeleeWeaponCombatModule>() is { IsAttacking: true } blade)
                _blows.Add((Flat(creature.Object.Position), blade.AttackRange + 0.4f));
        _shots.Clear();
        foreach (var shot in World.All<Projectile>())
            if (shot.Owner is not PlayerCharacter)
                _shots.Add((Flat(shot.Object.Position), Vector2.Normalize(Flat(shot.Object.Forward))));
        _areas.Clear();
        _areas.AddRange(World.All<BaseAreaTarget>().Where(mark => mark.IsShowed && mark.Object.Name != "Hero's area"));
        _lines.Clear();
        _lines.AddRange(World.All<ProjectileTarget>().Where(mark => mark.IsShowed));
        // An object can be reached through more than one effect, hence Distinct.
        _traps = [.. World.All<Trap>().SelectMany(trap => trap.Object.GetBelow<SceneEffect>()).Select(mark => mark.Object).Where(IsWarning).Distinct()];

        // A warning counts as showing while its parent's scale is exactly one; at any other scale
        // it is left out.
        static bool IsWarning(SceneObject mark) => mark.Name == TrapParts.Warning && mark.Parent!.LocalScale == Vector3.One;
    }

    /// <summary>How many stand too near, and how much.</summary>
    public float Crowd(Vector2 place) => Creatures.Sum(creature => Math.Max(0, ArmsLength - Vector2.Distance(Flat(creature.Object.Position), place)));

    /// <summary>What is about to strike there.</summary>
    public float Danger(Vector2 place)
    {
        // Threats add up: a place within a blow's reach and inside one area mark scores 3 + 5 = 8,
        // and 12 if a trap warns there too.
        var danger = 0f;
        foreach (var (from, reach) in _blows)
            if (Vector2.Distance(from, place) < reach)
                danger += 3;
        foreach (var (from, way) in _shots)
        {
            // Metres along the flight to the point nearest the place. For a shot at (0, 0) flying
            // along (0, 1), the place (0.5, 3) gives 3 and is missed by 0.5, so it counts; (0.5,
            // 6) lies beyond ShotReach. The lower bound of -0.3 still counts a shot that has just
            // gone by.
            var ahead = Vector2.Dot(place - from, way);
            if (ahead is > -0.3f and < ShotReach && Vector2.Distance(place, from + way * ahead) < ShotWidth)
                danger += 3;
        }

        foreach (var mark in _areas)
            if (IsIn(mark, place))
                danger += 5;
        foreach (var mark in _lines)
            if (IsNear(mark._lineRenderer.Points, mark._lineRenderer.Width / 2 + 0.6f, place))
                danger += 4;
        return IsTrapped(place) ? danger + 4 : danger;
    }

    /// <summary>Whether a trap warns of that place, or strikes it.</summary>
    public bool IsTrapped(Vector2 place) => _traps.Exists(warning =>
    {
        if (warning.Get<Polyline>() is { } lane)
            return IsNear(lane.Points, lane.Width / 2 + 0.5f, place);
        var mark = warning.Get<GroundMark>()!;
        var way = Vector2.Abs(place - Flat(warning.Position));
        // A solid shape is tested as a square along the axes, others as a circle. With radius 1,
        // an offset of (1.2, 1.2) is inside the square, as 1.2 < 1.3, but outside the circle at
        // about 1.7.
        return (mark.Shape == EffectShape.Solid ? Math.Max(way.X, way.Y) : way.Length()) < mark.Radius + 0.3f;
    });

    public static Vector2 Flat(Vector3 point) => new(point.X, point.Z);

    private static bool IsIn(BaseAreaTarget mark, Vector2 place)
    {
        const float body = 0.5f;
        var way = place - Flat(mark.Object.Position);
        // An angle of 0 or from 360 up is a full circle. Within one metre the direction is
        // ignored; farther out, a mark of 60 degrees covers 40 to each side.
        return way.Length() < mark.Range + body
            && (mark.Angle is 0 or >= 360 || way.Length() < 2 * body || Turn.Angle(new Vector3(way.X, 0, way.Y), mark.Object.Forward) < mark.Angle / 2 + 10);
    }

    private static bool IsNear(IReadOnlyList<Vector3> line, float distance, Vector2 place)
    {
        for (var i = 1; i < line.Count; i++)
        {
            var (from, to) = (Flat(line[i - 1]), Flat(line[i]));
            // Share of the way along the segment, held to its ends. From (0, 0) to (4, 0), the
            // place (1, 1) gives 4 / 16 = 0.25. The floor of 0.01 prevents a division by zero when
            // two points coincide.
            var share = Math.Clamp(Vector2.Dot(place - from, to - from) / Math.Max((to - from).LengthSquared(), 0.01f), 0, 1);
            if (Vector2.Distance(Vector2.Lerp(from, to, share), place) < distance)
                return true;
        }

        return false;
    }
}
