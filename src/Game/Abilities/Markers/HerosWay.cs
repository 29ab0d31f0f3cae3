namespace Quendal.Abilities;

/// <summary>
/// Where the hero stands and goes on to. Whatever cannot meet him there is faint, be it a mark, a lane, a line or a shot: in a full fight the player sees at
/// once what is meant for him.
/// </summary>
internal static class HerosWay
{
    /// <summary>How much is left of what cannot meet him.</summary>
    public const float Aside = 0.4f;

    /// <summary>So many seconds before a shot strikes him it is about to.</summary>
    public const float Moment = 0.5f;

    /// <summary>How near to his middle its way must lead then, and the seconds between two places that are looked at on it.</summary>
    private const float AtHim = 0.9f, Blink = 0.01f;

    /// <summary>How fast it turns faint or clear, a second.</summary>
    private const float Haste = 8;

    /// <summary>Metres from his middle in which something is at his place, and the same for what flies.</summary>
    private const float Beside = 1.3f, BesideShots = 1.7f;

    /// <summary>Seconds from one place on his way to the next, and for how long a shot is followed in such steps.</summary>
    private const float Step = 0.4f, ShotStep = 0.2f, ShotSteps = 10;

    private static readonly Vector3[] Places = new Vector3[3];

    static HerosWay() => Statics.OnReset(() => Places.AsSpan().Clear());

    /// <summary>Where he stands.</summary>
    public static Vector3 Here => Places[0];

    /// <param name="way">The metres that he walks a second.</param>
    public static void Follow(Vector3 place, Vector3 way)
    {
        for (var i = 0; i < Places.Length; i++)
            Places[i] = place + way * (i * Step);
    }

    public static bool Crosses(BaseTarget mark)
    {
        foreach (var place in Places)
            if (mark.Covers(place, Beside) || mark.ComesTo(place))
                return true;
        return false;
    }

    public static bool Crosses(Polyline line) => PartTo(line) > 0;

    /// <summary>The first part of a line that bends which can meet him; 0 if none can.</summary>
    public static int PartTo(Polyline line)
    {
        var first = 0;
        foreach (var place in Places)
            if (line.PartAt(place, Beside) is > 0 and var part && (first == 0 || part < first))
                first = part;
        return first;
    }

    /// <summary>A wall may throw it back: then it is looked at anew.</summary>
    public static bool Crosses(BaseProjectile shot)
    {
        for (var i = 0; i < ShotSteps; i++)
        {
            var there = shot.PlaceIn(i * ShotStep);
            if (IsNear(there, Places[0]) || IsNear(there, Places[Math.Min(i / 2, Places.Length - 1)]))
                return true;
        }

        return false;

        static bool IsNear(Vector3 shot, Vector3 hero) =>
            Vector2.DistanceSquared(new(shot.X, shot.Z), new(hero.X, hero.Z)) < BesideShots * BesideShots;
    }

    /// <summary>
    /// Seconds until the shot strikes the hero there, if it does so in a <see cref="Moment"/>; infinity else. One that weaves may fly past him on one side, and
    /// comes back to strike him: what counts is whether it comes nearer once more.
    /// </summary>
    public static float SecondsUntil(BaseProjectile shot, Vector3 hero)
    {
        var (last, comes) = (float.PositiveInfinity, false);
        for (var seconds = 0f; seconds < Moment; seconds += Blink)
        {
            var distance = ((shot.PlaceIn(seconds) - hero) with { Y = 0 }).Length();
            if (comes && distance > last && last < AtHim)
                return seconds;
            (last, comes) = (distance, seconds > 0 && distance < last);
        }

        return float.PositiveInfinity;
    }

    /// <summary>How much is seen next of something of which so much was seen.</summary>
    /// <param name="aside">What is left of it while it cannot meet him.</param>
    public static float Fade(float seen, bool crosses, float aside = Aside) =>
        Math.Clamp(crosses ? 1 : aside, seen - Haste * Clock.Delta, seen + Haste * Clock.Delta);
}
