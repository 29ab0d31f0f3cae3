/*
 * Builds traps that belong to places of the ground: planks that sink, a pipe that sweeps a floor,
 * wind that blows over an edge. Each builder lays out its marks, particles and colliders once,
 * with the harmful colliders disabled, and returns them as scene objects. A timer then plays a
 * timeline made by Strike, which warns, does harm and ends; the local functions are its steps and
 * share the builder's locals as the state of that one trap. Lanes are set in world positions when
 * a warning begins, so that step has to come before whatever shows or reads them.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;
using static Quendal.Content.TrapParts;

namespace Quendal.Content;

/// <summary>
/// What decides how one fights on a ground: it stands where everybody comes along, and takes more from a creature than from the hero. So whoever has seen it at
/// work stands where it lies between him and them.
/// </summary>
internal static partial class Traps
{
    /// <summary>The planks of every bridge of a ground. Its posts and ropes are part of the land.</summary>
    public static IEnumerable<SceneObject> Bridges(Plan plan, bool isHarmless)
    {
        foreach (var (column, row) in plan.Cells(Plan.Side).Where(cell => IsBridge(cell.Column, cell.Row)))
        {
            // Only the cell with no bridge before it in its row or column goes on, so a bridge is
            // yielded once. Of columns 2 to 3 and rows 4 to 6, only (2, 4) passes, and it measures
            // 2 by 3. The measuring follows just the first row and column, so the signs must form
            // full rectangles, and two bridges must not touch.
            if (IsBridge(column - 1, row) || IsBridge(column, row - 1))
                continue;
            var (width, rows) = (1, 1);
            while (IsBridge(column + width, row))
                width++;
            while (IsBridge(column, row + rows))
                rows++;
            // Halfway between the middles of the first and the last cell, which for an even count
            // falls on the border of two cells.
            var middle = (Plan.Middle(column, row) + Plan.Middle(column + width - 1, row + rows - 1)) / 2;
            yield return Bridge(middle, new Vector2(width, rows) * Plan.Cell, Blow(isHarmless));
        }

        // Rows are checked here because the loop above asks for one past the last. Columns go to
        // the plan unchecked, so its indexer has to answer for those beside the ground.
        bool IsBridge(int column, int row) => row >= 0 && row < plan.Rows && plan[column, row] == Signs.Bridge;
    }

    /// <summary>
    /// It carries whoever goes over it alone. Under two of them, or somebody who stays, it sinks, and the water throws them ashore. Then it holds until
    /// they are over, or two who go together would never arrive.
    /// </summary>
    private static SceneObject Bridge(Vector2 at, Vector2 size, TrapCombatModule blow)
    {
        const float Warning = 0.7f, Harm = 0.3f, Under = 1.4f, Depth = 0.5f, Ashore = 1, Holds = 3.5f;
        var planks = new SceneObject { Name = "Planks" };
        // One piece for each cell of the length, centred on the bridge: three cells put them at
        // minus one cell, zero and one cell.
        for (var z = (Plan.Cell - size.Y) / 2; z < size.Y / 2; z += Plan.Cell)
            planks.Children.Add(new SceneObject
            {
                Position = Vector3.UnitZ * z,
                LocalScale = new Vector3((size.X + 0.2f) / PropModels.PlankLength, 1, 1),
                Components = { new Model(PropModels.BridgePlanks) },
            });
        var lane = new Polyline { Width = size.X };
        var warning = Mark(lane);
        // Open only while the water does harm. It spans heights from -0.5 to 1.5, and so reaches
        // down as far as the planks sink.
        var trigger = new BoxCollider { IsTrigger = true, Enabled = false, Size = new Vector3(size.X, 2, size.Y), Centre = Vector3.UnitY / 2 };
        var spray = Quiet(Bursts.Splash());
        var (creak, splash) = (RoomSounds.Only(Sounds.TrapTrunk, 0.35f), RoomSounds.Only(Sounds.Splash, 0.7f));
        // The cooldown comes to 5.6 seconds, while the planks are back up 2.6 seconds after the
        // creak. Shorten it below that and a second sinking could start during the first.
        var timer = new ActivateTrapModule { Reactivable = true, ReactivationCooldown = Warning + Under + Holds };
        var load = new BridgeLoad { Size = size, Timer = timer };
        var water = new SceneObject { Name = "Water", Components = { spray }, Children = { warning, Edge(trigger) } };
        // From the creak: harm from 0.7 to 1 second, planks under until 2.1, then half a second to
        // rise. The water thus stops hurting well before the planks return.
        var sink = Strike(Creak, Warning, Sink, Harm, () => warning.Active = trigger.Enabled = false);
        sink.Effects.AddRange(
        [
            new ShakeEffect { Target = planks, By = new Vector3(0.03f, 0.07f, 0.02f), Length = Warning },
            new MoveEffect { At = Warning, Target = planks, From = Vector3.Zero, To = -Vector3.UnitY * Depth, Length = 0.15f },
            new MoveEffect { At = Warning + Under, Target = planks, From = -Vector3.UnitY * Depth, To = Vector3.Zero, Length = 0.5f },
        ]);
        timer.OnTrapActivated = sink.Play;
        var bridge = Trap("Bridge", at, water, timer, blow, sink, creak, creak._audioSource, load);
        // The planks are added beside the water, not inside it, so that what is done to the
        // harmful object leaves them alone.
        bridge.Children.Add([planks, FighterParts.Voice(splash)]);
        return bridge;

        void Creak()
        {
            // Runs along the world's Z axis, as does the throw in Sink, so both count on a bridge
            // that is not turned.
            var (middle, half) = (water.Position, Vector3.UnitZ * size.Y / 2);
            lane.Set([middle - half, middle + half]);
            warning.Active = true;
            creak.Play(0);
        }

        void Sink()
        {
            trigger.Enabled = true;
            splash.Play(0);
            Array.ForEach(spray, part => part.Play());
            foreach (var swimmer in load.Carried)
            {
                // Throws towards the nearer end and one metre past it. On a bridge 6 long,
                // somebody at -1 goes 3 - 1 + 1 = 3 metres back and lands at -4, beyond the end at
                // -3. Exactly in the middle, it is the positive end.
                var off = swimmer.Object.Position.Z - water.Position.Z;
                swimmer.Controller.GetModule<KnockbackModule>()?.Leap(Vector3.UnitZ * (off < 0 ? -1 : 1) * (size.Y / 2 - MathF.Abs(off) + Ashore), 0.4f);
            }
        }
    }

    /// <summary>
    /// As high as a man, it stands in the middle, where it stops shots, and sweeps one half of the floor around it, then the other: whoever fights there
    /// changes sides with it, and those who follow him are late. That half is faint, and bright only where the steam comes next.
    /// </summary>
    private static SceneObject Sweeper(Vector2 at, TrapCombatModule blow)
    {
        const float Reach = 4.2f, Warning = 1.4f, Sweep = 1.5f, Period = 5.5f, Width = 0.6f, Foot = 0.45f, Nozzle = 0.8f, Taller = 1.25f;
        const float Faint = 0.35f, Next = 60;
        var trigger = new BoxCollider
        {
            IsTrigger = true,
            Enabled = false,
            Size = new Vector3(Width, 2, Reach - 0.8f),
            Centre = new Vector3(0, 0.5f, Reach / 2),
        };
        // The jet crosses the reach in about the 0.45 seconds that it starts early, so steam is
        // seen at the far end when the collider opens. Its 1.95 seconds run out together with the
        // sweep.
        var (wisps, jet) = (Steam(Warning, 14, Vector3.UnitZ, 1.6f), Steam(Sweep + Ahead, 130, Vector3.UnitZ, Reach / Ahead));
        (jet.Most, jet.Drag, jet.Local) = (200, 0.3f, true);
        var whole = new GroundMark { Color = Danger.Fade(Faint), Radius = Reach, Angle = 180, Add = 0.12f, Order = 1, EndsAtWalls = true };
        var next = new GroundMark { Color = Danger, Radius = Reach, IsStriped = true, OverBodies = true, Add = 0.12f, Order = 2, EndsAtWalls = true };
        var (half, part) = (Mark(whole), new SceneObject { Name = "Next", Components = { next } });
        half.Children.Add(part);
        var pipe = new SceneObject
        {
            Name = "Pipe",
            LocalScale = new Vector3(1, Taller, 1),
            Components = { new Model(PropModels.SweepingPipe) },
            Children = { new SceneObject { Position = new Vector3(0, Nozzle, 0.55f), Components = { wisps, jet } }, Edge(trigger) },
        };
        var sound = RoomSounds.Only(Sounds.TrapSteam, 0.6f);
        var sweep = Strike(Hiss, Warning, () => trigger.Enabled = true, Sweep, () => half.Active = trigger.Enabled = false);
        sweep.Effects.Add(new CallEffect { At = Warning - Ahead, Call = jet.Play });
        // Reaches 1 when the warning ends and runs on to about 2.07, because Swell has to be
        // called during the sweep as well.
        sweep.Effects.Add(new NumberEffect { Length = Warning + Sweep, To = (Warning + Sweep) / Warning, Curve = Curve.Straight, Set = Swell });
        sweep.Effects.Add(new NumberEffect { At = Warning, Length = Sweep, From = -90, To = 90, Curve = Curve.Straight, Set = Point });
        // This changes the blow that was handed in, so the caller must not share it with a trap of
        // another damage type.
        blow.DamageType = DamageType.Fire;
        var trap = Trap("Sweeping pipe", at, new SceneObject { Name = "Steam", Children = { half } }, Every(Period, isLate: false, sweep.Play),
            blow, sweep, sound, sound._audioSource, new CapsuleCollider { Radius = Foot, Height = 4 }, new Obstacle());
        trap.Layer = PlannedChunk.WallLayer;
        trap.Children.Add(pipe);
        return trap;

        void Hiss()
        {
            // Turn the half first, since Point reads its rotation. The pipe rested at +90 of the
            // old half, which is -90 of the new one, so from the second sweep on it continues
            // without a jump.
            half.LocalRotation *= Turn.ByYaw(180);
            Point(-90);
            half.Active = true;
            wisps.Play();
            sound.Play(0);
        }

        // The bright part follows the faint one's Enabled on each call, so it goes out whenever
        // that does. Beyond a share of 1 the colour stays full.
        void Swell(float share) => (next.Enabled, next.Color) = (whole.Enabled, Danger.Fade(float.Lerp(Faint, 1, Math.Min(share, 1))));

        void Point(float yaw)
        {
            pipe.LocalRotation = half.LocalRotation * Turn.ByYaw(yaw);
            // What is left of the half, at most 60 degrees, starting at the pipe: at -90 it covers
            // -90 to -30, at 60 only 60 to 90. The lower limit keeps the angle above zero at the
            // end.
            next.Angle = Math.Clamp(90 - yaw, 1, Next);
            part.LocalRotation = Turn.ByYaw(yaw + next.Angle / 2);
        }
    }

    /// <summary>
    /// Wind that comes up over the floor and blows over its edge, where wind socks rise before it. Creatures that stand before the deep fall into it; the hero
    /// holds on, and is hurt. The first gust only pushes him, so that he knows.
    /// </summary>
    private static SceneObject Gust(Vector2 at, bool isLate, Plan plan, bool isHarmless)
    {
        const float Width = 3.4f, Longest = 5.6f, Warning = 1.3f, Blows = 0.45f, Farthest = 3.2f, Brink = 1.3f, Period = 7;
        var way = WayToEdge(plan, at, out var edge);
        var length = Plan.Cell;
        // Grows back from the edge cell by cell while there is floor. Longest is tested before a
        // cell is added, so the lane may exceed it by less than a cell.
        while (length < Longest && Plan.IsFloor(plan.SignAt(edge - (length + Plan.Cell / 2) * new Vector2(way.X, way.Z))))
            length += Plan.Cell;
        var lane = new Polyline { Width = Width };
        var warning = Mark(lane);
        warning.Get<TrapMark>()!.IsSeenFromAfar = true;
        lane.Color = "#bfe4fff0"; // red is what hurts by itself

        // shots are announced by lanes as well: only wind has arrows in its own
        Polyline[] arrows = [.. Enumerable.Range(0, (int)(length / Plan.Cell)).Select(_ => new Polyline { Width = 0.2f, Color = "#f4fbffe0", Add = 0.2f })];
        warning.Children.Add(new SceneObject { Name = "Arrows", Components = { arrows } });
        // The first is for creatures, the second, a little narrower, for the hero.
        BoxCollider[] brinks = [At(Width), At(Width - 0.6f)];
        SceneObject[] socks = [.. SocksAside().Select(static aside => new SceneObject
        {
            Name = "Wind sock",
            Position = new Vector3(aside, 0, 0.5f),
            Components = { new Model(PropModels.SockPole) },
            Children = { new SceneObject { Position = new Vector3(0, 1.72f, 0), Components = { new Model(PropModels.WindSock) } } },
        })];
        var hasBlown = isHarmless;
        var (breeze, storm) = (Streaks(Warning, 30, 7), Streaks(Blows, 130, 14));
        var sound = RoomSounds.Only(Sounds.TrapDart, 0.7f);
        var wind = new SceneObject
        {
            Name = "Wind",
            Children = { warning, new SceneObject { Position = new Vector3(0, 0.7f, -length), Components = { breeze, storm } } },
        };
        var blast = Strike(Rise, Warning, Blow, 2 * Blows, () => warning.Active = false);
        // Opens at 1.57 seconds, while those whom the wind took at 1.3 are still on their way to
        // the edge.
        blast.Effects.Add(new CallEffect { At = Warning + Blows * 0.6f, Call = OpenBrink });
        blast.Effects.Add(new CallEffect { At = Warning + 2 * Blows, Call = () => Array.ForEach(brinks, brink => brink.Enabled = false) });
        var timer = Every(Period, isLate, blast.Play);
        // Wind and multishot take turns: this waits while the air is full, and Rise claims it
        // until the gust is over.
        timer.HasToWait = static () => MultishotAbility.FillsAir;
        blast.Effects.Add(new NumberEffect { Length = Warning + 3 * Blows, Curve = Curve.Straight, Set = Lift });
        // Lets the socks hang from the start, not only after the first gust.
        Lift(0);
        return new SceneObject
        {
            Name = "Wind over the edge",
            Position = new Vector3(edge.X, 0, edge.Y),
            Rotation = Turn.Along(way),
            Children =
            {
                Trap("Gust", Vector2.Zero, wind, timer, blast, sound, sound._audioSource),
                Trap("Deep", Vector2.Zero, Edge(brinks[0], Tags.Enemy), new TrapCombatModule { _instantKill = true }),
                Trap("Edge of the deep", Vector2.Zero, Edge(brinks[1], Tags.Player), Traps.Blow(isHarmless)),
                socks,
            },
        };

        // The right side is read before anything is assigned, so the hero's collider gets the old
        // hasBlown: closed at the first gust, open from the second. A harmless trap starts with it
        // true, and opens both at once.
        void OpenBrink() => (brinks[0].Enabled, brinks[1].Enabled, hasBlown) = (true, hasBlown, true);

        // they stand over the deep: beside the gust, if there is room
        IEnumerable<float> SocksAside() => ((float[])[-Width / 2, Width / 2])
            .Where(aside => plan.SignAt(edge + 0.5f * new Vector2(way.X, way.Z) + aside * new Vector2(way.Z, -way.X)) == Signs.Pit)
            .DefaultIfEmpty();

        // they hang down, rise with the wind, flutter in it and sink again
        void Lift(float share)
        {
            const float Hanging = 82, Full = Warning / (Warning + 3 * Blows), Flutter = 9;
            // Climbs during the warning, the first 49 percent, stays full until three quarters,
            // and falls to zero at the end.
            var wind = Math.Clamp(Math.Min(share / Full, 4 * (1 - share)), 0, 1);
            foreach (var sock in socks)
                sock.Children[0].LocalRotation = Turn.ByPitch(Hanging * (1 - wind) + Flutter * wind * MathF.Sin(share * 60));
        }

        void Rise()
        {
            MultishotAbility.TakeAir(Warning + 2 * Blows);
            lane.Set([wind.Position - way * length, wind.Position]);
            for (var i = 0; i < arrows.Length; i++)
            {
                var (tip, aside) = (wind.Position - way * (0.4f + i * Plan.Cell), new Vector3(way.Z, 0, -way.X) * 0.62f);
                arrows[i].Set([tip - way * 0.62f - aside, tip, tip - way * 0.62f + aside]);
            }
            warning.Active = true;
            breeze.Play();
            sound.Play(0);
        }

        void Blow()
        {
            storm.Play();
            // Needs the lane that Rise has set. Nobody is pushed past the edge: from 2 metres away
            // one goes 2, from 5 only 3.2, which leaves him 1.8 short and outside the 1.3 metres
            // of the brink.
            foreach (var one in World.All<Character>())
                if (lane.Covers(one.Object.Position, 0))
                    one.Controller.GetModule<KnockbackModule>()?.Leap(way * Math.Min(Vector3.Dot(wind.Position - one.Object.Position, way), Farthest), Blows);
        }

        // Covers the last strip of floor, as local Z points over the edge and zero lies on it.
        static BoxCollider At(float width) =>
            new() { IsTrigger = true, Enabled = false, Size = new Vector3(width, 2, Brink), Centre = new Vector3(0, 0.5f, -Brink / 2) };
    }

    /// <summary>From there to the nearest edge of the floor over the deep.</summary>
    private static Vector3 WayToEdge(Plan plan, Vector2 at, out Vector2 edge)
    {
        // Looks from the given point in four directions for the first cell that is no floor. Zero
        // means that none was found, and a direction that meets something other than the deep
        // first is dropped. Equal distances keep the order of the array.
        var ways = from step in (Vector2[])[Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY]
                   let cells = Enumerable.Range(1, Plan.Side).FirstOrDefault(i => !Plan.IsFloor(plan.SignAt(at + i * Plan.Cell * step)))
                   where cells > 0 && plan.SignAt(at + cells * Plan.Cell * step) == Signs.Pit
                   orderby cells
                   select (Step: step, Cells: cells);
        // Throws if no direction leads to the deep, so a gust may only stand where one does.
        var (way, count) = ways.First();
        // Counted from the middle of a cell: with the deep in the next cell, the edge is half a
        // cell away.
        edge = at + (count - 0.5f) * Plan.Cell * way;
        return new Vector3(way.X, 0, way.Y);
    }

    /// <summary>
    /// Without drag or pull the streaks fly straight and evenly: at speed 14 they get between about
    /// 4.5 and 8.4 metres before they fade.
    /// </summary>
    private static Particles Streaks(float seconds, float rate, float speed) => new()
    {
        PlaysAtOnce = false,
        Duration = seconds,
        Rate = rate,
        Radius = 1.5f,
        Shape = EffectShape.Glow,
        Streak = 0.16f,
        Direction = Vector3.UnitZ,
        Spread = 0.03f,
        Speed = (0.8f * speed, speed),
        Life = (0.4f, 0.6f),
        Size = (0.1f, 0.2f),
        EndSize = 1,
        Color = "#f4fbffe0",
        EndColor = "#cfe6ff00",
        Add = 0.4f,
        Drag = 0,
        Pull = default,
    };
}
