using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>
/// Where a boss stands who has come to the hero: some steps beside or behind him. Nearer, or on the camera's side, he would hide him, and what is shown on the
/// floor between them.
/// </summary>
internal static class Berth
{
    /// <summary>Metres between their bodies.</summary>
    private const float Gap = 2.1f;

    /// <summary>Degrees from one place that is tried to the next, and how far the way there may lead towards the camera.</summary>
    private const int Stride = 20;
    private const float Nearer = -0.2f;

    /// <summary>Metres beside a boss, before and behind him between which his body hides from who looks into the room what lies on the floor.</summary>
    private const float Aside = 2, Before = 1.6f, Behind = 4.5f;

    public static bool Hides(Vector3 boss, Vector3 place) =>
        place - boss is var off && MathF.Abs(off.X) <= Aside && off.Z is >= -Before and <= Behind;

    /// <summary>Where somebody stands who has come up behind a boss: near his back, still seen, and where nothing strikes. Null if there is none.</summary>
    public static Vector3? BehindBack(Character boss, Character hero)
    {
        const float nearest = 2.3f, gap = 0.8f, room = 0.4f;
        var (middle, apart) = (boss.Object.Position with { Y = 0 }, Math.Max(boss.HitableRadius + hero.HitableRadius + gap, nearest));
        for (var turn = 0; turn <= 180; turn += Stride)
            foreach (var yaw in (ReadOnlySpan<int>)[turn, -turn])
                if (middle - Vector3.Transform(boss.Object.Forward, Turn.ByYaw(yaw)) * apart is var place && !Hides(middle, place)
                    && Ground.Nearest(place, room, out var ground) && Ground.RoomAt(ground) >= room && !Warnings.Cover(ground, hero.HitableRadius))
                    return ground;
        return null;
    }

    /// <param name="place">It is kept if it is far enough from the hero, or if there is no better one.</param>
    public static Vector3 Beside(Character hero, Character boss, Vector3 place)
    {
        const float tolerance = 0.5f, squeeze = 0.85f;
        var (here, apart) = (hero.Object.Position with { Y = 0 }, hero.HitableRadius + boss.HitableRadius + Gap);
        var off = (place - here) with { Y = 0 };
        if (off.Length() >= apart)
            return place;
        var (way, room) = (off == default ? Vector3.UnitZ : Turn.Unit(off), squeeze * (boss.Object.Get<GroundAgent>()?.Radius ?? 0));
        for (var turn = 0; turn <= 180; turn += Stride)
            foreach (var yaw in (ReadOnlySpan<int>)[turn, -turn])
                if (Vector3.Transform(way, Turn.ByYaw(yaw)) is var to && to.Z > Nearer
                    && Ground.Nearest(here + to * apart, tolerance, out var ground) && Ground.RoomAt(ground) >= room)
                    return ground;
        return place;
    }
}
