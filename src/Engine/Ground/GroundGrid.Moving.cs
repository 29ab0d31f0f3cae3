using System.Numerics;

namespace Quendal.Engine;

internal sealed partial class GroundGrid
{
    /// <summary>Tolerance: a point this close to the full distance counts as pushed out.</summary>
    private const float Close = 0.0005f;

    /// <summary>So far aside an opening is looked for: from the corner of a room it is three metres to its door.</summary>
    private const float Reach = 3;

    /// <summary>
    /// Moves a body that stands on the ground and keeps it there, sliding along whatever is in its way. It moves in steps too short to pass any wall.
    /// </summary>
    public Vector2 Move(Vector2 from, Vector2 by)
    {
        var length = by.Length();
        if (!(length > 0) || !float.IsFinite(length))
            return from;
        var parts = (int)MathF.Ceiling(length / (Radius / 2));
        var part = by / parts;
        var (at, straight) = (from, true);
        for (; parts > 0; parts--)
        {
            var wanted = at + part;
            var to = wanted;
            if (!PushOut(ref to))
                return at;
            straight &= to == wanted;
            at = to;
        }
        return straight ? from + by : at;
    }

    /// <summary>
    /// For whoever is led by hand: a step that runs head-on into something goes aside instead, if the way ahead is free there. What has ground behind it is
    /// passed on either side. Where the ground ends, only an opening that is clearly nearer counts: nobody is led through one of two doors.
    /// </summary>
    public Vector2 PastPost(Vector2 from, Vector2 step)
    {
        // a slanted wall lets more than this share of a step through
        const float blocked = 0.3f, clearly = 1.1f;
        var (length, slide) = (step.Length(), Move(from, step) - from);
        if (!(length > 0) || Vector2.Dot(slide, step) > blocked * length * length)
            return step;
        var ahead = step / length;
        var right = new Vector2(ahead.Y, -ahead.X);

        // whoever leans to one side means to pass there: the other one would lead him to and fro, and counts only if this one is shut
        var lean = Vector2.Dot(slide, right) / length;
        var toRight = lean < -.02f ? float.MaxValue : ToOpening(from, ahead, right, from);
        var toLeft = lean > .02f && toRight <= Reach ? float.MaxValue : ToOpening(from, ahead, -right, from);
        if (toLeft > Reach && lean < -.02f)
            toRight = ToOpening(from, ahead, right, from);
        var aside = MathF.Min(toRight, toLeft);
        if (aside > Reach || (MathF.Abs(toRight - toLeft) < clearly && !GoesOn(from, ahead)))
            return step;
        return (toLeft < toRight ? -right : right) * MathF.Min(length, aside);
    }

    /// <summary>The nearest ground within reach. A point that is walkable already comes back as it is.</summary>
    public bool Nearest(Vector2 to, float within, out Vector2 found)
    {
        found = to;
        if (Holds(to))
            return true;

        // outside the grid the search begins at its border
        var start = Vector2.Clamp(to, _corner + new Vector2(Spacing), _corner + new Vector2(_wide - 2, _deep - 2) * Spacing);
        var climbed = start;
        var nearest = within * within;
        var any = false;
        if (PushOut(ref climbed) && Vector2.DistanceSquared(climbed, to) <= nearest)
        {
            (found, any) = (climbed, true);
            nearest = Vector2.DistanceSquared(climbed, to);
        }

        var reach = new Vector2(MathF.Sqrt(nearest));
        var (low, high) = ((to - reach - _corner) / Spacing, (to + reach - _corner) / Spacing);
        for (var z = Math.Max((int)MathF.Ceiling(low.Y), 0); z <= Math.Min((int)MathF.Floor(high.Y), _deep - 1); z++)
            for (var x = Math.Max((int)MathF.Ceiling(low.X), 0); x <= Math.Min((int)MathF.Floor(high.X), _wide - 1); x++)
            {
                if (!IsOpen(z * _wide + x))
                    continue;
                var place = _corner + new Vector2(x, z) * Spacing;
                var distance = Vector2.DistanceSquared(place, to);
                if (distance < nearest || (!any && distance == nearest))
                    (found, nearest, any) = (place, distance, true);
            }
        return any;
    }

    /// <summary>Whether a body can go straight from one point to the other. As strict as moving, or agents would be sent into gaps they cannot pass.</summary>
    public bool Sight(Vector2 from, Vector2 to)
    {
        var length = Vector2.Distance(from, to);
        var direction = length > 0 ? (to - from) / length : Vector2.Zero;
        for (var gone = 0f; gone < length;)
        {
            var room = At(from + direction * gone) - Radius;
            if (room < -Close && gone > 0)
                return false;
            gone += MathF.Max(room, Spacing / 2);
        }
        return At(to) >= Radius - Close;
    }

    /// <summary>Whether a straight way leaves a wider body its room. An end may be tighter, if the way opens from there.</summary>
    public bool IsRoomy(Vector2 from, Vector2 to, float radius)
    {
        const float opening = 0.3f, slack = 0.1f;
        var (length, atStart, atEnd) = (Vector2.Distance(from, to), At(from), At(to));
        for (var gone = Spacing; gone < length; gone += Spacing)
        {
            var needed = MathF.Min(radius, MathF.Min(atStart + gone * opening, atEnd + (length - gone) * opening));
            if (At(Vector2.Lerp(from, to, gone / length)) < needed - slack)
                return false;
        }
        return true;
    }

    /// <summary>Follows the gradient of the distance field until there is room enough.</summary>
    public bool PushOut(ref Vector2 point)
    {
        const int mostRounds = 12;
        const float flattest = 0.25f;
        for (var round = 0; round < mostRounds; round++)
        {
            var room = At(point, out var slope);
            if (room >= Radius - Close)
                return true;
            var steepness = slope.LengthSquared();
            if (steepness < 0.0001f)
                return false;
            point += slope * ((Radius - room) / MathF.Max(steepness, flattest));
        }
        return false;
    }

    /// <summary>How far aside the way ahead is free; beyond all reach when it is nowhere.</summary>
    /// <param name="heldUpAt">What leads no further than this place is no opening.</param>
    public float ToOpening(Vector2 from, Vector2 ahead, Vector2 side, Vector2 heldUpAt)
    {
        // a shallow dent far away is no opening
        const float depth = 0.2f;
        for (var aside = Radius / 4; aside <= Reach; aside += Radius / 4)
            if (Move(from, side * aside) is var place && Vector2.Dot(place - from, side) > aside / 2
                && Leads(place, ahead, heldUpAt, MathF.Max(Radius, depth * aside)))
                return aside;
        return float.MaxValue;
    }

    /// <summary>Whether one can walk from there to so many metres further ahead than where he was held up.</summary>
    public bool Leads(Vector2 place, Vector2 ahead, Vector2 heldUpAt, float further) =>
        Sight(place, place + ahead * (further + MathF.Max(Vector2.Dot(heldUpAt - place, ahead), 0)));

    /// <summary>Whether there is ground behind what is in the way.</summary>
    private bool GoesOn(Vector2 from, Vector2 ahead)
    {
        // a pit is as wide as five cells of a room
        const float thickest = 8;
        for (var distance = Radius; distance < thickest; distance += Radius / 2)
            if (At(from + ahead * distance) >= Radius)
                return true;
        return false;
    }
}
