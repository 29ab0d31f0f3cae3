using Quendal.Dungeon;
using static Quendal.Content.TrapParts;

namespace Quendal.Content;

internal static partial class Traps
{
    /// <summary>
    /// The organ half way through the sunk court still plays: a scale, up and next time down. It is heard softly first, while a lane lights up at each note,
    /// and then aloud, and blows whoever stands there off his feet. Creatures can be led before it.
    /// </summary>
    public static SceneObject Organ(Landmark landmark)
    {
        const int Notes = 5;
        const float Period = 7.5f, Beat = 0.4f, Warning = 3 * Beat, Harm = 0.3f, Softly = 0.4f;
        var pipes = Enumerable.Range(0, Notes).Select(i => new OrganPipe((Notes / 2 - i) * Plan.Cell)).ToList();
        var trigger = new BoxCollider { IsTrigger = true, Enabled = false, Size = OrganPipe.Size, Centre = new Vector3(0, 0.5f, OrganPipe.Size.Z / 2) };
        var edge = Edge(trigger);
        var (voice, isUp) = (FighterParts.Source(), false);
        var (up, down) = (Play(Sounds.OrganUp, pipes), Play(Sounds.OrganDown, [.. pipes.AsEnumerable().Reverse()]));
        var blow = Blow(isHarmless: false, 1.2f);
        (blow.Knockback, blow.KnockbackDistance, blow.KnockbackDuration) = (true, 2, 0.2f);
        var timer = Every(Period, isLate: false, Begin, grace: 2 * Grace);
        timer.Words = "combat/organ";
        var trap = Trap(
            "Organ", landmark.At, new SceneObject { Name = "Lanes", Children = { pipes.Select(pipe => pipe.Lane), edge } },
            timer, blow, up, down, voice, new Model(landmark.Figure()));
        trap.Rotation = Turn.ByYaw(landmark.Yaw);
        trap.Components.Add(new OnRoomCleared { Callback = FallSilent });
        return trap;

        Timeline Play(SoundClip scale, List<OrganPipe> notes) => new()
        {
            Effects =
            [
                new CallEffect { Call = () => voice.PlayOnce(scale, Softly) },
                new CallEffect { At = Warning, Call = () => voice.PlayOnce(scale) },
                .. notes.SelectMany((pipe, i) => (Effect[])
                [
                    new NumberEffect { At = i * Beat, Length = Warning, Curve = Curve.Straight, Set = pipe.Swell },
                    new CallEffect { At = i * Beat + Warning, Call = () => Strike(pipe) },
                    new CallEffect { At = i * Beat + Warning + Harm, Call = () => Rest(pipe) },
                ]),
            ],
        };

        void Begin() => ((isUp = !isUp) ? up : down).Play();

        void Strike(OrganPipe pipe)
        {
            pipe.Blow(edge);
            trigger.Enabled = true;
        }

        void Rest(OrganPipe pipe)
        {
            pipe.Rest();
            trigger.Enabled = false;
        }

        // lanes are drawn in the world and do not shrink
        void FallSilent()
        {
            up.Stop();
            down.Stop();
            pipes.ForEach(Rest);
        }
    }
}
