using System.Collections;
using System.Numerics;

namespace Quendal.Engine;

/// <summary>A movement: a few poses with their times, eased between.</summary>
/// <param name="loop">Seconds until it begins anew; 0 plays once.</param>
/// <param name="stays">Played once, its last pose stays: for the dead and the charging.</param>
/// <param name="walks">Legs and hips belong to it: what the arms do meanwhile leaves them alone.</param>
/// <param name="blend">Seconds in which the body moves over from what it did before.</param>
public sealed class Clip(float loop = 0, bool stays = false, bool walks = false, float blend = 0.12f) : IEnumerable<Clip.Key>
{
    private readonly List<Key> _keys = [];

    internal bool Loops => loop > 0;

    internal bool Stays => stays;

    internal bool Walks => walks;

    internal float Blend => blend;

    internal float Length => loop > 0 ? loop : _keys[^1].Time;

    internal IReadOnlyList<Key> Keys => _keys;

    public void Add(float time, Pose pose) => _keys.Add(new Key(time, pose));

    IEnumerator<Key> IEnumerable<Key>.GetEnumerator() => _keys.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => _keys.GetEnumerator();

    /// <summary>Which keys make the pose of a moment, and how much each counts.</summary>
    internal Moment At(float time)
    {
        if (loop > 0)
            time %= loop;
        var next = 0;
        while (next < _keys.Count && _keys[next].Time <= time)
            next++;
        if (loop <= 0)
        {
            if (next == 0 || next == _keys.Count)
                return new Moment(Math.Max(0, next - 1), 0, 0, 0, Vector4.UnitX);
            var eased = Ease((time - _keys[next - 1].Time) / (_keys[next].Time - _keys[next - 1].Time));
            return new Moment(next - 1, next, 0, 0, new Vector4(1 - eased, eased, 0, 0));
        }
        var (from, count) = (Math.Max(0, next - 1), _keys.Count);
        var end = next == count ? loop : _keys[next].Time;
        var s = (time - _keys[from].Time) / Math.Max(1e-4f, end - _keys[from].Time);

        // a Catmull-Rom curve through four keys, so that a running body never stops at one
        var weights = new Vector4(((2 - s) * s - 1) * s, (3 * s - 5) * s * s + 2, ((4 - 3 * s) * s + 1) * s, (s - 1) * s * s) / 2;
        return new Moment((from + count - 1) % count, from, (from + 1) % count, (from + 2) % count, weights);
    }

    internal static float Ease(float share) => share * share * (3 - 2 * share);

    public readonly record struct Key(float Time, Pose Pose);

    internal readonly record struct Moment(int A, int B, int C, int D, Vector4 Weights)
    {
        public PartPose Mix(PartPose[][] poses, int part)
        {
            ref readonly var a = ref poses[A][part];
            ref readonly var b = ref poses[B][part];
            ref readonly var c = ref poses[C][part];
            ref readonly var d = ref poses[D][part];
            return new PartPose(
                a.Turn * Weights.X + b.Turn * Weights.Y + c.Turn * Weights.Z + d.Turn * Weights.W,
                a.Shift * Weights.X + b.Shift * Weights.Y + c.Shift * Weights.Z + d.Shift * Weights.W,
                a.Scale * Weights.X + b.Scale * Weights.Y + c.Scale * Weights.Z + d.Scale * Weights.W);
        }
    }
}
