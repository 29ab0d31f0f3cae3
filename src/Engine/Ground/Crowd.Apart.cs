using System.Numerics;

namespace Quendal.Engine;

internal static partial class Crowd
{
    /// <summary>The share of the width of two bodies that they keep from each other whatever carries them.</summary>
    private const float Core = 0.9f;

    /// <summary>
    /// What is left of that between two small creatures, and where it is narrow between two that are on their way: kept apart strictly, a crowd never gets
    /// through a door.
    /// </summary>
    private const float Together = 0.88f, OnTheWay = 0.45f;

    /// <summary>
    /// Nearer than this share of their width two small creatures are seen as one. They drift apart, by so much of what is missing in a second, and at most at
    /// that share of their speed.
    /// </summary>
    private const float Elbow = 1.5f, Drift = 8, MostDrift = 0.6f;

    /// <summary>What a metre in the picture's depth counts: whoever stands behind another one is hidden by all of his height.</summary>
    private const float Behind = 0.55f;

    /// <summary>
    /// A follower begins to fall back at so many times that width, and keeps at least that share of his speed, or that one behind somebody who stands. He does
    /// not follow whoever is farther to his side than this, as the squared cosine, or goes another way, as the cosine.
    /// </summary>
    private const float Gap = 1.25f, Slowest = 0.2f, SlowestPast = 0.6f, Abreast = 0.12f, SameWay = 0.5f;

    /// <summary>Whoever has been thrown onto another one, and cannot walk yet, reels aside as if he had this speed, in metres a second.</summary>
    private const float Reel = 2.5f;

    /// <summary>The same share for those who stand where it is narrow.</summary>
    private const float ElbowInAisle = 1.1f;

    /// <summary>Slower than this, in metres a second, nobody drifts, and so many metres before a corner or his goal a walker goes straight there.</summary>
    private const float Creep = 0.1f, Homing = 1.5f;

    /// <summary>Metres from the hero within which they only go round him.</summary>
    private const float Close = 2.5f;

    /// <summary>Small ones leave so many metres free round the hero, or he would not be seen among them, and step back this fast, in metres a second.</summary>
    private const float Free = 1.35f, StepBack = 3;

    /// <summary>The same for those whose turn it is not: whoever strikes is seen alone with him.</summary>
    private const float FreeOfOthers = 2.15f;

    /// <summary>So near to the hero, and so few metres beside his middle, whoever stands before him hides him, and goes round to his side.</summary>
    private const float Hiding = 2, Middle = 0.9f;

    /// <summary>With less room than this to the next wall, in metres, they walk as they can, and stand closer.</summary>
    private const float Narrow = 1.1f;

    /// <summary>Whoever rushes at the hero swerves this fast, in metres a second, and passes him this near: any wider, and his blow would miss.</summary>
    private const float Swerve = 20, Brush = 0.6f;

    /// <summary>The speed, in metres a second, at which others make way for a hero who walks through them.</summary>
    private const float Yield = 7;

    /// <summary>The same between the hero and a giant, whose arms and brow reach farther than his feet.</summary>
    private const float Bulk = 1.2f;

    /// <summary>The speed, in metres a second, at which a giant shoves the hero out of the place that both want.</summary>
    private const float Shove = 9;

    /// <summary>So many times as far as he walks in a frame the hero only comes in a dash, which ends at a giant.</summary>
    private const float Hurried = 1.2f;

    /// <summary>With less behind him the hero has no way back from a giant.</summary>
    private const float Room = 1.6f;

    /// <summary>How firm a small creature stands that is about to strike.</summary>
    private const int Firm = 2;

    private static Body[] _bodies = [];

    /// <summary>
    /// Dashes, pushes and the hero's own feet take bodies into each other, and so does the press at a corner. They are moved apart before anybody sees it.
    /// </summary>
    public static void KeepApart(float seconds)
    {
        if (!(seconds > 0) || Ground.Grid is not { } grid)
            return;
        if (_bodies.Length < Agents.Count)
            _bodies = new Body[Agents.Count * 2];
        for (var i = 0; i < Agents.Count; i++)
            _bodies[i] = Body.Of(Agents[i]);

        // each is parted from the hero last, so that others cannot press it back into him
        for (var i = Agents.Count - 1; i > 0; i--)
            for (var j = i - 1; j >= 0; j--)
            {
                var (way, reach) = (_bodies[i].Place - _bodies[j].Place, _bodies[i].Reach + _bodies[j].Reach);
                if (way.LengthSquared() >= reach * reach || (!Agents[j].GivesWay && Firmness(Agents[i]) == Firm))
                    continue;
                var width = _bodies[i].Radius + _bodies[j].Radius;
                if (IsSmall(Agents[i]) && IsSmall(Agents[j]))
                    width *= Together;
                if (!Agents[j].GivesWay && IsGiant(Agents[i]))
                    width *= Bulk / Core;
                if (_bodies[i].Walks == _bodies[j].Walks)
                    SeeApart(ref _bodies[i], ref _bodies[j], way);
                if (!(width > 0) || way.LengthSquared() >= width * width)
                    continue;
                if (_bodies[i].Walks && _bodies[j].Walks && (IsNarrow(i, grid) || IsNarrow(j, grid)))
                    width *= OnTheWay / Together;
                if (way.LengthSquared() < width * width)
                    Part(i, j, way, width, seconds, grid);
            }
        for (var i = 0; i < Agents.Count; i++)
            if (_bodies[i].Drift != default)
                DriftApart(i, seconds, grid);
        for (var i = 1; i < Agents.Count; i++)
            LeaveHeroRoom(i, seconds, grid);
        foreach (var agent in Agents)
            (agent.StoodAt, agent.KeepsOff) = (agent.Place, false);
    }

    /// <summary>The share of its speed that a small one keeps: close behind another one it falls back until the player sees both.</summary>
    private static float LetAhead(GroundAgent agent, Vector2 wish)
    {
        if (wish == default || agent.IsBusy || agent.AvoidsQueues || !IsSmall(agent))
            return 1;
        var (share, place) = (1f, agent.Place);
        var walkers = _walkers.AsSpan(0, Agents.Count);
        for (var i = 0; i < walkers.Length; i++)
        {
            // nearly all are elsewhere, which their places tell alone
            var way = walkers[i].Place - place;
            var ahead = Vector2.Dot(way, wish);
            if (ahead <= 0 || ahead * ahead <= way.LengthSquared() * wish.LengthSquared() * Abreast)
                continue;
            var other = Agents[i];
            var room = (agent.Radius + other.Radius) * Elbow * Gap;
            var seen = (way with { Y = way.Y * Behind }).LengthSquared() / (room * room);
            if (seen >= share || !IsSmall(other) || other.WayAhead is var theirs && GoesElsewhere(theirs, wish))
                continue;
            share = MathF.Min(share, MathF.Max(seen, theirs == default ? SlowestPast : Slowest));
        }

        return share;
    }

    /// <summary>False for one who stands.</summary>
    private static bool GoesElsewhere(Vector2 way, Vector2 wish) =>
        way != default && Vector2.Dot(way, wish) < SameWay * way.Length() * wish.Length();

    private static bool IsNarrow(int index, GroundGrid grid) => (Agents[index].Floor ?? grid).At(_bodies[index].Place) < Narrow;

    private static bool IsWalking(GroundAgent agent) => agent is { IsStopped: false, HasPath: true };

    private static void Part(int one, int other, Vector2 way, float width, float seconds, GroundGrid grid)
    {
        var distance = way.Length();
        var missing = (distance > 0.001f ? way / distance : Vector2.UnitX) * (width - distance);
        if (!Agents[other].GivesWay && Agents[one] is { IsStopped: true } rushing && rushing.Place != rushing.StoodAt)
            missing = distance < Brush ? AtMost(PastHim(way, rushing.Place - rushing.StoodAt, Brush), Swerve * seconds) : default;
        else if (!Agents[other].GivesWay && IsGiant(Agents[one]))
        {
            if (IsWedged(other, way, grid))
            {
                MoveAside(one, missing, grid);
                return;
            }
            var walked = _bodies[other].Place - Agents[other].StoodAt;
            if (TryShove(other, AtMost(-missing, Shove * seconds), grid))
            {
                if (walked.Length() <= Agents[other].Speed * seconds * Hurried)
                    GoRound(other, way, walked, width, grid);
                return;
            }
        }
        else if (!Agents[other].GivesWay && TryPart(one, way, _bodies[other].Place - Agents[other].StoodAt, width, Yield * seconds, grid))
            return;
        var firmer = Firmness(Agents[one]).CompareTo(Firmness(Agents[other]));
        if (firmer == 0)
        {
            // what one of them must not take the other one takes
            var half = missing / 2;
            var taken = NotIntoHero(Agents[one], half) + NotIntoHero(Agents[other], -half);
            MoveAside(one, taken + half, grid);
            MoveAside(other, taken - half, grid);
        }
        else if (firmer < 0)
            MoveAside(one, missing, grid);
        else
            MoveAside(other, -missing, grid);
    }

    /// <summary>
    /// Lets both wish for more room if the player sees too little between them. Whoever walks past one who stands does without, or he would be held up by him.
    /// </summary>
    private static void SeeApart(ref Body one, ref Body other, Vector2 way)
    {
        var (seen, width) = (way with { Y = way.Y * Behind }, one.Elbow + other.Elbow);
        var squared = seen.LengthSquared();
        if (!(width > 0) || squared >= width * width || way == default)
            return;

        // the shortest way out of each other's picture leads rather to the side than to the back
        var drift = Vector2.Normalize(seen with { Y = seen.Y * Behind }) * (width - MathF.Sqrt(squared));
        one.Drift += drift;
        other.Drift -= drift;
    }

    /// <summary>Whoever is about to strike stays where he is, and whoever walks lets others go ahead.</summary>
    private static void DriftApart(int index, float seconds, GroundGrid grid)
    {
        var agent = Agents[index];
        var isNarrow = IsNarrow(index, grid);
        if (!IsSmall(agent) || Firmness(agent) > 0 || (isNarrow && !(agent.IsStopped && agent.Place == agent.StoodAt)))
            return;
        var (missing, ahead) = (_bodies[index].Drift, agent.WayAhead);
        if (isNarrow)
            missing -= AtMost(missing, 2 * agent.Radius * (Elbow - ElbowInAisle));
        var step = missing * (Drift * seconds / 2);
        if (_bodies[index].Walks && (agent.Gait.IsWaiting || ahead.LengthSquared() < Homing * Homing))
            return;
        if (_bodies[index].Walks)
            step -= ahead * (MathF.Max(Vector2.Dot(step, ahead), 0) / ahead.LengthSquared());
        var speed = agent.IsBusy || agent.Place != agent.StoodAt ? agent.Speed : MathF.Max(agent.Speed, Reel);
        step = AtMost(AroundHero(index, step), MostDrift * speed * seconds);
        if (step.Length() > Creep * seconds)
            MoveAside(index, step, grid);
    }

    /// <summary>
    /// Whoever strikes or rushes does so where he is, and who cannot move stands. They do not retreat before a hero who comes on, but make way to his sides.
    /// </summary>
    private static void LeaveHeroRoom(int index, float seconds, GroundGrid grid)
    {
        var (agent, way) = (Agents[index], _bodies[index].Place - _bodies[0].Place);
        var (distance, free) = (way.Length(), agent.KeepsOff ? FreeOfOthers : Free);
        if (Agents[0].GivesWay || !(_bodies[index].Radius > 0) || !IsSmall(agent) || agent.IsBusy || Firmness(agent) > 0 || distance == 0
            || (!agent.KeepsOff && ((agent.IsStopped && agent.Place != agent.StoodAt) || IsNarrow(index, grid))))
            return;
        var (ahead, most) = (_bodies[0].Place - Agents[0].StoodAt, MathF.Min(StepBack, agent.Speed) * seconds);
        if (way.Y < 0 && distance < Hiding && MathF.Abs(way.X) < Middle)
            MoveAside(index, (way.X < 0 ? new Vector2(way.Y, -way.X) : new Vector2(-way.Y, way.X)) * (most / distance), grid);
        if (distance >= free)
            return;
        most = MathF.Min(free - distance, most);
        var step = way * (most / distance);
        if (ahead != default && Vector2.Dot(step, ahead) > 0)
        {
            step -= ahead * (Vector2.Dot(step, ahead) / ahead.LengthSquared());
            if (agent.KeepsOff && step != default)
                step *= most / step.Length();
        }

        MoveAside(index, step, grid);
    }

    /// <summary>Whoever has come up to the hero is not pressed away from him: he would have to come back.</summary>
    private static Vector2 AroundHero(int index, Vector2 step)
    {
        var away = _bodies[index].Place - _bodies[0].Place;
        return Agents[0].GivesWay || away.LengthSquared() is 0 or > Close * Close
            ? step
            : step - away * (MathF.Max(Vector2.Dot(step, away), 0) / away.LengthSquared());
    }

    /// <summary>Whoever runs in to strike does not press the one before him into the hero.</summary>
    private static Vector2 NotIntoHero(GroundAgent agent, Vector2 step)
    {
        var inwards = Agents[0].Place - agent.Place;
        return Agents[0].GivesWay || !IsSmall(agent) || inwards.LengthSquared() is 0 or > Free * Free
            ? step
            : step - inwards * (MathF.Max(Vector2.Dot(step, inwards), 0) / inwards.LengthSquared());
    }

    /// <summary>A dash or a push does not end at the hero: it goes on at his side.</summary>
    private static Vector2 PastHim(Vector2 way, Vector2 step, float width)
    {
        var side = Vector2.Normalize(new Vector2(step.Y, -step.X));
        var aside = Vector2.Dot(way, side);
        var free = MathF.Sqrt(width * width - way.LengthSquared() + aside * aside);
        return side * (aside < 0 ? -free - aside : free - aside);
    }

    /// <summary>The hero parts a crowd and drives nobody before him. False when he stands, walks away or has something at that side.</summary>
    private static bool TryPart(int index, Vector2 way, Vector2 step, float width, float most, GroundGrid grid)
    {
        if (!(Vector2.Dot(step, way) > 0))
            return false;
        var (from, aside) = (_bodies[index].Place, AtMost(PastHim(way, step, width), most));
        MoveAside(index, aside, grid);
        return Vector2.Distance(from, _bodies[index].Place) > aside.Length() / 2;
    }

    /// <summary>Whether the hero walks against a giant with a rock at his back. He would be stuck there, so the giant gives way.</summary>
    private static bool IsWedged(int index, Vector2 way, GroundGrid grid)
    {
        var (place, ahead) = (Agents[index].Place, Vector2.Normalize(way));
        return Vector2.Dot(place - Agents[index].StoodAt, ahead) > 0 && Vector2.Dot(place - grid.Move(place, -ahead * Room), ahead) < Room * 0.9f;
    }

    /// <summary>
    /// Whoever walks at a giant walks on round him, on the side to which he leans if the floor lets him past there, else on the other. Where both are shut he
    /// stands.
    /// </summary>
    private static void GoRound(int index, Vector2 way, Vector2 walked, float width, GroundGrid grid)
    {
        if (!(Vector2.Dot(walked, way) > 0))
            return;
        var right = Vector2.Normalize(new Vector2(way.Y, -way.X));
        var (along, giant) = (Vector2.Dot(walked, right), Agents[index].StoodAt + walked + way);
        var side = along < 0 ? -1 : 1;
        if (!IsOpen(side) && !IsOpen(side = -side))
            return;
        MoveAside(index, right * (side * walked.Length() - along), grid);

        bool IsOpen(int side)
        {
            const float turn = MathF.PI / 12;
            for (var spoke = -way; Vector2.Dot(spoke, walked) < 0; spoke = Vector2.Transform(spoke, Matrix3x2.CreateRotation(side * turn)))
                if (!grid.Holds(giant + Vector2.Normalize(spoke) * width))
                    return false;
            return true;
        }
    }

    private static bool IsGiant(GroundAgent agent) => agent.Radius >= Ways.Wide;

    private static bool IsSmall(GroundAgent agent) => agent.GivesWay && !IsGiant(agent);

    /// <summary>
    /// The hero walks others aside, but not a giant. Where he stands only a giant moves him, who himself makes room if the hero has none. Past a small one who
    /// is about to strike he slips: neither may it carry its mark along, nor may it keep him there.
    /// </summary>
    private static int Firmness(GroundAgent agent)
    {
        var stands = agent.Place == agent.StoodAt;
        if (!agent.GivesWay)
            return stands ? 4 : 1;
        return IsGiant(agent) ? 3 : agent.StandsFirm && stands ? Firm : 0;
    }

    private static void MoveAside(int index, Vector2 step, GroundGrid grid)
    {
        var agent = Agents[index];
        if (!agent.Fits(new Vector3(step.X, 0, step.Y)))
            return;
        var floor = agent.Floor ?? grid;
        agent.GoTo(floor.Move(agent.Place, step), floor);
        _bodies[index].Place = agent.Place;
    }

    /// <summary>False when something stands behind him.</summary>
    private static bool TryShove(int index, Vector2 step, GroundGrid grid)
    {
        var from = _bodies[index].Place;
        MoveAside(index, step, grid);
        return Vector2.Distance(from, _bodies[index].Place) > step.Length() / 2;
    }

    /// <param name="Radius">What it keeps free whatever carries it; negative for whoever is not on the ground.</param>
    /// <param name="Elbow">What a small one likes to have free on the picture.</param>
    private record struct Body(Vector2 Place, float Radius, float Elbow)
    {
        /// <summary>Where others would like it to go.</summary>
        public Vector2 Drift;

        /// <summary>Two that are farther from each other than theirs together have nothing to do with each other.</summary>
        public readonly float Reach = MathF.Max(MathF.Max(Radius * (Bulk / Core), Elbow / Behind), 0);

        public bool Walks { get; private init; }

        public static Body Of(GroundAgent agent) => agent.OnGround
            ? new(agent.Place, agent.Radius * Core, IsSmall(agent) ? agent.Radius * Crowd.Elbow * agent.Presence : float.NegativeInfinity)
            {
                Walks = IsWalking(agent),
            }
            : new(agent.Place, float.NegativeInfinity, float.NegativeInfinity);
    }
}
