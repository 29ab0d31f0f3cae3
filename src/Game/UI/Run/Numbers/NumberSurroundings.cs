using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Where the fighters are on the canvas, and what no number may hide: the hero, his life bar, the bar of a boss, and shots.</summary>
/// <param name="corners">Of the display.</param>
internal sealed class NumberSurroundings(
    WorldFollower follower, PlayerCharacter? hero, HPBarsManager? bars, InjuriesController? numbers, Node[] corners)
{
    /// <summary>Fighters within this many metres are neighbours.</summary>
    private const float Neighbourhood = 3.5f;

    /// <summary>No two fighters in the picture are farther apart, in metres.</summary>
    private const float WholePicture = 30;

    /// <summary>Metres from the hero's feet to above his life bar.</summary>
    public const float HeroHeight = 3.2f;

    /// <summary>Metres from a creature's feet to its middle, and half of what it takes up.</summary>
    private const float ChestHeight = 0.7f;

    /// <summary>A shot that is no farther off, and flies at the hero give or take so many degrees, is about to strike him.</summary>
    private const float Coming = 6, Aimed = 25;

    /// <summary>Seconds before his blow from which on nothing that the hero deals stands over an attacker.</summary>
    private const float Soon = 1;

    private static readonly Vector2 HalfStriker = new(30, 44);

    /// <summary>Half of a shot.</summary>
    private static readonly Vector2 HalfShot = new(22);

    /// <summary>Metres from a place where the hero is to go to the end of its rings.</summary>
    private const float GoalRadius = FloorLight.Radius + 0.5f;

    private readonly List<Collider> _colliders = [];
    private readonly List<EnemyCharacter> _creatures = [];

    /// <summary>With the words below it, and all above it.</summary>
    public NumberPlaces.Box? BossBar
    {
        get
        {
            if (bars?.BossHpBarView is not { IsShowed: true, Object: Node { Corners: var corners } } view)
                return null;
            var foot = corners.LowerLeft.Y;
            if (view._bonusTypes is { Object.Active: true, Node.Corners: var words })
                foot = Math.Min(foot, words.LowerLeft.Y);
            var (low, high) = (corners.LowerLeft with { Y = foot } / Screen.Unit, corners.UpperRight with { Y = 2 * Screen.Size.Y } / Screen.Unit);
            return new((low + high) / 2, (high - low) / 2);
        }
    }

    /// <summary>Finds the parts of the display.</summary>
    public void FindDisplay(List<NumberPlaces.Box> parts)
    {
        parts.Clear();
        foreach (var corner in corners)
            if (corner.ActiveInScene)
                parts.Add(ToCorner(corner));
        if (BossBar is { } bar)
            parts.Add(bar);
    }

    /// <summary>The node with all between it and the nearest corner of the window: there a text would leave the window.</summary>
    public static NumberPlaces.Box ToCorner(Node node)
    {
        var (window, place) = (Screen.Size / Screen.Unit, node.Corners);
        var (low, high) = (place.LowerLeft / Screen.Unit, place.UpperRight / Screen.Unit);
        (low.X, high.X) = low.X + high.X < window.X ? (-window.X, high.X) : (low.X, 2 * window.X);
        (low.Y, high.Y) = high.Y < window.Y / 2 ? (-window.Y, high.Y) : (low.Y, 2 * window.Y);
        return new((low + high) / 2, (high - low) / 2);
    }

    /// <summary>What the hero and his life bar take up; null while he lies on the floor.</summary>
    public NumberPlaces.Box? Hero
    {
        get
        {
            if (hero is not { IsAlive: true, Object.Position: var feet })
                return null;
            var (foot, top) = (follower.ToCanvas(feet), follower.ToCanvas(feet + Vector3.UnitY * HeroHeight));
            var half = (top.Y - foot.Y) / 2;
            return new((foot + top) / 2, new Vector2(half / 2, half));
        }
    }

    /// <summary>On which side of the hero stands what he does to others: 1 for the right, -1 for the left. His wounds have the other one.</summary>
    public int SideOfBlows => -(numbers?.WoundSide ?? 1);

    public bool IsHero(SceneObject target) => hero is not null && target.Parent == hero.Object;

    /// <summary>Where the texts of a target start. A part of the display has them at its right end.</summary>
    public Vector2 PlaceOf(SceneObject target) =>
        target is Node { Corners: var corners } ? (corners.LowerRight + corners.UpperRight) / 2 / Screen.Unit : follower.ToCanvas(target.Position);

    /// <summary>The middles of all who stand near that place.</summary>
    public void FindNeighbours(List<Vector2> figures, Vector3 place) => Find(figures, place, Neighbourhood);

    /// <summary>Those of all who are seen.</summary>
    /// <param name="place">To look from while there is no hero.</param>
    public void FindAll(List<Vector2> figures, Vector3 place) => Find(figures, hero?.Object.Position ?? place, WholePicture);

    /// <summary>Adds the hero, and what else is to be read.</summary>
    public void AddHero(List<NumberPlaces.Box> boxes)
    {
        if (Hero is { } body)
            boxes.Add(body);
        AddSigns(boxes);
    }

    /// <summary>Adds what else is read near the hero: the signs of the display, and what he has to answer, as the bomb over his head.</summary>
    /// <param name="own">Looks for its own place.</param>
    public void AddSigns(List<NumberPlaces.Box> boxes, Node? own = null)
    {
        const float foot = 3.4f, top = 5, left = -0.8f, right = 1.5f;
        foreach (var sign in numbers?.Signs ?? [])
            if (sign.Active && sign != own)
                boxes.Add(NumberPlaces.Box.Of(sign));
        if (AskingAbility.Current is null || hero is not { IsAlive: true, Object.Position: var feet })
            return;
        var (low, high) = (follower.ToCanvas(feet + new Vector3(left, foot, 0)), follower.ToCanvas(feet + new Vector3(right, top, 0)));
        boxes.Add(new((low + high) / 2, (high - low) / 2));
    }

    /// <summary>Adds whoever is about to strike the hero. A boss is seen behind any number.</summary>
    public void AddStriker(List<NumberPlaces.Box> boxes)
    {
        foreach (var mark in BaseTarget.Shown)
            if (mark.IsShowed && Warnings.IsDue(mark) && mark.Striker is EnemyCharacter { Boss: false, Object.Position: var feet })
                boxes.Add(new(follower.ToCanvas(feet + Vector3.UnitY * ChestHeight), HalfStriker));
    }

    /// <summary>Adds those whom no tap must strike now.</summary>
    public void AddThorns(List<NumberPlaces.Box> boxes)
    {
        World.FindAll(_creatures);
        foreach (var creature in _creatures)
            if (creature.Controller.GetModule<RebuffModule>() is { Warns: true })
                boxes.Add(new(follower.ToCanvas(creature.Object.Position + Vector3.UnitY * ChestHeight), HalfStriker));
    }

    /// <summary>Adds the creatures around the hero.</summary>
    public void AddBodies(List<NumberPlaces.Box> boxes)
    {
        if (hero is not { Object.Position: var here })
            return;
        World.FindAll(_creatures);
        foreach (var creature in _creatures)
            if (creature is { IsAlive: true, Object.Position: var feet } && Vector3.Distance(feet, here) < Neighbourhood)
                boxes.Add(new(follower.ToCanvas(feet + Vector3.UnitY * ChestHeight), HalfStriker));
    }

    /// <summary>Adds what a boss's light hangs on, where the hero is to go.</summary>
    public void AddGoals(List<NumberPlaces.Box> boxes)
    {
        World.FindAll(_creatures);
        foreach (var creature in _creatures)
            if (creature is { Boss: true } && creature.Controller.GetModule<FloorLightModule>() is { } light)
                foreach (var goal in light.Places.Select(light.GoalOf))
                {
                    var middle = follower.ToCanvas(goal);
                    boxes.Add(new(middle, new Vector2(follower.ToCanvas(goal + Vector3.UnitX * GoalRadius).X - middle.X)));
                }
    }

    /// <summary>Adds all whose blow or rush may meet the hero in a moment, also if he has just left its mark.</summary>
    public void AddAttackers(List<NumberPlaces.Box> boxes)
    {
        foreach (var mark in BaseTarget.Shown)
            if (mark is { IsShowed: true, Remaining: < Soon, Striker: EnemyCharacter { Boss: false, Object.Position: var feet } }
                && (mark.CrossesHero || Warnings.IsDue(mark)))
                boxes.Add(new(follower.ToCanvas(feet + Vector3.UnitY * ChestHeight), HalfStriker));
    }

    /// <summary>Whether something of the hero's is on its way.</summary>
    public bool IsShooting
    {
        get
        {
            if (!ProjectileFactory.IsCreated)
                return false;
            foreach (var shot in ProjectileFactory.Instance.Flying)
                if (!shot.IsDestroyed && shot.Owner == hero)
                    return true;
            return false;
        }
    }

    /// <summary>Whether the floor is seen there on which something is about to strike the hero.</summary>
    public static bool IsOnMark(Vector2 place)
    {
        if (BaseTarget.Shown.Count == 0 || Camera.Main?.FloorAt(place * Screen.Unit, 0) is not { } floor)
            return false;
        foreach (var mark in BaseTarget.Shown)
            if (mark is { IsShowed: true, IsHeros: false } && (mark.MeansHero || mark.CrossesHero) && mark.Covers(floor, 0))
                return true;
        return false;
    }

    /// <summary>Adds the shots of others.</summary>
    public void AddShots(List<NumberPlaces.Box> boxes)
    {
        if (!ProjectileFactory.IsCreated)
            return;
        foreach (var shot in ProjectileFactory.Instance.Flying)
            if (!shot.IsDestroyed && shot.Owner != hero)
                boxes.Add(new(follower.ToCanvas(shot.Object.Position), HalfShot));
    }

    /// <summary>Adds the step beside the hero from which a shot is about to strike him.</summary>
    public void AddWaysToHero(List<NumberPlaces.Box> boxes)
    {
        if (!ProjectileFactory.IsCreated || Hero is not { } body)
            return;
        foreach (var shot in ProjectileFactory.Instance.Flying)
        {
            if (shot.IsDestroyed || shot.Owner == hero)
                continue;
            var way = (hero!.Object.Position - shot.Object.Position) with { Y = 0 };
            if (way.Length() < Coming && Turn.Angle(way, shot.Object.Forward) < Aimed
                && follower.ToCanvas(shot.Object.Position) - body.Middle is var side && side != default)
                boxes.Add(body with { Middle = body.Middle + Vector2.Normalize(side) * body.Half.Y });
        }
    }

    /// <summary>The hero's own texts begin far above him, where those of whoever stands close behind him belong.</summary>
    private void Find(List<Vector2> figures, Vector3 around, float radius)
    {
        figures.Clear();
        Physics.Overlap(around, radius, Layers.Of(GameLayers.Player, GameLayers.Creature), _colliders);
        foreach (var collider in _colliders)
            if (collider is CharacterCapsule && collider.Object.Get<Character>()?.Controller.GetModule<InjuryModule>() is { Anchor: var anchor })
                figures.Add(follower.ToCanvas(IsHero(anchor) ? hero!.Object.Position + Vector3.UnitY * HeroHeight / 4 : anchor.Position));
    }
}
