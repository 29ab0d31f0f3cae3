/*
 * Builds a boss's trap in which steps fall one by one along a lane across the room. Each period
 * the timer calls Announce, which picks the lane, sets count, the places and the path length, and
 * then plays the timeline. That timeline is built once for the full number of steps, so its calls
 * check count as they run. Meanwhile the movement module carries an unseen front with the trigger
 * along the lane, at the pace at which the steps land. CallOff ends it all when the room is
 * cleared.
 */
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using static Quendal.Content.TrapParts;

namespace Quendal.Content;

internal static partial class Traps
{
    /// <summary>
    /// Mother Drill cut the stairs and lost them. Once she is wounded her great wheel turns, and they come down again: right across the room, through where the
    /// hero is going to be, one step after the other, from her side on. They fall on her too, and crumble at once. She and they take turns.
    /// </summary>
    public static SceneObject Stairs(Landmark landmark)
    {
        const int Most = 13;
        const float Period = 7.5f, Warning = 1.4f, Speed = 9, Width = 1.9f, Fall = 0.22f, Height = 6;
        const float Stands = 0.7f, Sinks = 0.4f, Farthest = 20, TurnTime = 3.6f, Ahead = 0.8f;

        // the lowest tread, and how much higher each next one lies
        const float Lowest = 0.2f, Rise = 0.1f, Ceiling = 5;
        // The time the front needs for one step's length. The thirteenth step is gone 2.5 seconds
        // and 12.5 beats after the start, so a beat must stay below 0.4 seconds to fit the period
        // of 7.5.
        const float Beat = PropModels.StairLength / Speed;
        var trigger = new BoxCollider { IsTrigger = true, Enabled = false, Size = new Vector3(Width - 0.6f, 2, 1) };
        var (lane, count) = (new Polyline { Width = Width, IsGreat = true }, 0);
        var (warning, front) = (Mark(lane), new SceneObject { Name = "Front", Children = { Front(trigger) } });
        var (rumble, blow) = (RoomSounds.Only(Sounds.TrapRubble), Blow(isHarmless: false, GreatBlow, OfBoss));
        blow._shareOfBoss = CartOfBoss;
        var roll = new TrapMovementModule
        {
            _cachedTransform = front,
            _maxPathLength = Farthest,
            _speedCurve = new Curve((0, Speed)),
            OnStarted = () => trigger.Enabled = true,
            OnStopped = () => trigger.Enabled = warning.Active = false,
        };
        // The list is needed: a bare Select would make new objects at each pass, and the timeline
        // would move others than those in the scene.
        var stairs = Enumerable.Range(0, Most).Select(_ => new SceneObject
        {
            Name = "Step",
            Active = false,
            Children = { new SceneObject { Name = "Stone", Components = { new Model(PropModels.Stair) } } },
        }).ToList();
        var dust = stairs.ConvertAll(_ => Trickle(Warning, "#c8d4ea", Ceiling, rate: 16));
        var crashes = stairs.ConvertAll(_ => Quiet([Bursts.Chips(8, 1.2f), .. Bursts.Dust("#aab6cc")]));
        // Dust and crash sit beside the step and not in it, because the dust has to trickle while
        // the step is still switched off.
        var places = stairs.Select((_, i) => new SceneObject
        {
            Name = "Place",
            Components = { crashes[i] },
            Children = { stairs[i], new SceneObject { Position = Vector3.UnitY * Ceiling, Components = { dust[i] } } },
        }).ToList();
        var hub = Vector3.UnitY * LandmarkModels.WheelHub;
        var wheel = new SceneObject { Name = "Wheel", Position = hub, Components = { new Model(LandmarkModels.DrillWheel) } };
        var fall = new Timeline
        {
            Effects =
            [
                new TurnEffect { Target = wheel, By = new Vector3(0, 0, 270), Length = Period - 0.5f },
                new CallEffect { At = Warning, Call = roll.RunImmediately },
                .. stairs.SelectMany((stair, i) => Step(stair.Children[0], i, Warning + (i + 0.5f) * Beat)),
            ],
        };
        var timer = Every(Period, isLate: false, Announce);
        var trap = Trap(
            "Stairs", landmark.At, new SceneObject { Name = "Fallen", Children = { warning, front, places } }, timer, blow, roll, fall, rumble,
            rumble._audioSource);
        trap.Children.Add(new SceneObject
        {
            Name = "Great wheel",
            Rotation = Turn.ByYaw(landmark.Yaw),
            Components = { new Model(landmark.Figure()) },
            Children = { wheel },
        });
        trap.Get<DeactivateTrapModule>()!._useAnimation = false;
        trap.Components.Add(new OnRoomCleared { Callback = CallOff });
        return ForBoss(trap, turn: TurnTime, isNews: true);

        void Announce()
        {
            // Without a hero this round is left out, and nothing from the last one is changed.
            if (World.First<PlayerCharacter>() is not { } hero)
                return;
            var here = StrideModule.Foresee(hero, Ahead) with { Y = 0 };
            // The steps start from the boss's side: with her at X 5 and the hero expected at X 1
            // they run towards -X. Without a boss they run towards +X.
            var way = World.All<EnemyCharacter>().Find(one => one.Boss) is { } boss && boss.Object.Position.X > here.X ? -Vector3.UnitX : Vector3.UnitX;
            // Measured both ways from the expected spot: with walls 4 behind and 8 ahead, the lane
            // begins 4 back and is 12 long.
            var (from, to) = (here - way * Room(here, -way), here + way * Room(here, way));
            roll._maxPathLength = Vector3.Distance(from, to);
            // Rounded up, so that a last step may stand for a part of its length, and capped at
            // the number of steps that exist.
            count = Math.Min(Most, (int)MathF.Ceiling(roll._maxPathLength / PropModels.StairLength));
            (front.Position, front.Rotation) = (from, Turn.Along(way));
            lane.Set([from, to]);
            warning.Active = true;
            for (var i = 0; i < count; i++)
            {
                // The same half step as in the landing times, so each one lands as the front
                // passes its middle.
                places[i].Position = from + way * ((i + 0.5f) * PropModels.StairLength);
                dust[i].Play();
            }
            rumble.Play(0);
            fall.Play();
        }

        IEnumerable<Effect> Step(SceneObject stone, int number, float lands)
        {
            // Each tread lies 0.1 higher than the one before: the first at 0.2, the thirteenth at
            // 1.4.
            var tread = Vector3.UnitY * (Lowest + number * Rise);
            // A step whose number is not below count stays switched off, so its moves run unseen.
            return
            [
                new CallEffect { At = lands - Fall, Call = () => stairs[number].Active = number < count },
                new MoveEffect { At = lands - Fall, Target = stone, From = tread + Vector3.UnitY * Height, To = tread, Length = Fall },
                new CallEffect { At = lands, Call = () => Crash(number) },
                new MoveEffect { At = lands + Stands, Target = stone, From = tread, To = -Vector3.UnitY * 0.1f, Length = Sinks },
                new CallEffect { At = lands + Stands + Sinks, Call = () => stairs[number].Active = false },
            ];
        }

        void Crash(int number)
        {
            if (number >= count)
                return;
            foreach (var part in crashes[number])
                part.Play();
            // Every third step shakes the camera, at most five times in a round.
            if (number % 3 == 0)
                CameraShake.Instance.Shake(0.4f);
        }

        void CallOff()
        {
            // The timeline goes first, or its call at the end of the warning could start the front
            // again after it was stopped.
            fall.Stop();
            roll.StopRoutines();
            roll.Stay();
        }

        // The ray runs a metre above the floor, and without a wall within reach the full 20
        // counts.
        static float Room(Vector3 from, Vector3 way) =>
            Physics.Ray(from + Vector3.UnitY, way, Farthest, GameLayers.Walls, out var wall) ? wall.Distance : Farthest;
    }

    private static Particles[] Quiet(Particles[] parts)
    {
        foreach (var part in parts)
            part.PlaysAtOnce = false;
        return parts;
    }
}
