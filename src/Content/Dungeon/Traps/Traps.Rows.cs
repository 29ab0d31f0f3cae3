using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;
using static Quendal.Content.TrapParts;

namespace Quendal.Content;

/// <summary>Traps that stand at a wall and strike along their row.</summary>
internal static partial class Traps
{
    private const int Dart = 31;

    /// <summary>What an ore cart takes of a boss's health.</summary>
    private const float CartOfBoss = 0.035f;

    /// <summary>The head stands against the wall behind it.</summary>
    private static SceneObject Turret(Row row, bool isLate)
    {
        const float Farthest = 22;
        var head = new Model(PropModels.DartTurret);
        var muzzle = new SceneObject { Name = "Muzzle", Position = new Vector3(0, LowShot, 0.75f) };
        var line = new Polyline { Width = 0.3f };
        var warning = Mark(line);
        var weapon = new TrapRangedCombatModule { _projectileID = Dart, _muzzles = [muzzle], _ignoredLayers = [GameLayers.Creature, 0] };
        var sound = RoomSounds.Only(Sounds.TrapDart, 0.6f);
        var shooting = Every(2.5f, isLate);
        var strike = Strike(Aim, 0.7f, Shoot, 0.3f, () => warning.Active = false);
        shooting.OnTrapActivated = strike.Play;
        var eyes = new SceneObject { Name = "Eyes", Children = { warning } };
        var turret = AtWall("Dart turret", row, eyes, head, shooting, weapon, strike, sound, sound._audioSource);

        // its eyes go out at once: the line that it aims along cannot shrink
        turret.Get<DeactivateTrapModule>()!._useAnimation = false;
        turret.Children.Add(muzzle);
        warning.Children.Add(new SceneObject { Position = new Vector3(0, 1.1f, 0.5f), Components = { new Halo { Color = Danger, Size = 0.6f } } });
        return turret;

        void Aim()
        {
            var reach = Physics.Ray(muzzle.Position, muzzle.Forward, Farthest, GameLayers.Walls, out var wall) ? wall.Distance : Farthest;
            var from = muzzle.Position with { Y = 0 };
            line.Set([from, from + muzzle.Forward * reach]);
            warning.Active = true;
        }

        void Shoot()
        {
            // the room may have been cleared while it aimed
            if (!shooting.CanActivate)
                return;
            weapon.Shot();
            head.Flash(Danger.Fade(0.5f));
            sound.Play(0);
        }
    }

    /// <summary>Seconds that steam takes to the end of its way: so much sooner it sets out, or it would hurt before it is seen there.</summary>
    private const float Ahead = 0.45f;

    /// <summary>A pipe that lets off steam into the room.</summary>
    private static SceneObject SteamPipe(Row row, bool isLate, TrapCombatModule blow)
    {
        const float WarningTime = 0.9f, HarmTime = 1, Width = 1.5f, Farthest = 8;
        var reach = Math.Min(row.Length, Farthest);
        var trigger = new BoxCollider
        {
            IsTrigger = true,
            Enabled = false,
            Size = new Vector3(Width - 0.6f, 2, reach - 0.3f),
            Centre = new Vector3(0, 0.5f, reach / 2),
        };
        var (wisps, jet) = (Steam(WarningTime, 12, Vector3.UnitZ, 2), Steam(HarmTime - 0.25f + Ahead, 110, Vector3.UnitZ, reach / Ahead));
        (jet.Most, jet.Drag) = (100, 0.3f);
        var (steam, lane) = (new SceneObject { Name = "Steam" }, new Polyline { Width = Width });
        var warning = Mark(lane);
        var sound = RoomSounds.Only(Sounds.TrapSteam, 0.55f);
        var strike = Strike(Hiss, WarningTime, () => trigger.Enabled = true, HarmTime, () => warning.Active = trigger.Enabled = false);
        strike.Effects.Add(new CallEffect { At = WarningTime - Ahead, Call = jet.Play });
        blow.DamageType = DamageType.Fire;
        steam.Children.Add([warning, Edge(trigger), new SceneObject { Position = new Vector3(0, 0.8f, 0.7f), Components = { wisps, jet } }]);
        return AtWall("Steam pipe", row, steam, new Model(PropModels.SteamPipe), Every(3.5f, isLate, strike.Play), blow, strike, sound, sound._audioSource);

        void Hiss()
        {
            lane.Set([steam.Position, steam.Position + steam.Forward * reach]);
            warning.Active = true;
            wisps.Play();
            sound.Play(0);
        }
    }

    private static SceneObject AtWall(string name, Row row, SceneObject harmful, Model head, params Component[] modules)
    {
        var trap = Facing(row, Trap(name, row.At - row.Way * 0.3f, harmful, modules));
        trap.Children.Add(new SceneObject { Name = "Head", LocalScale = new Vector3(1.6f), Components = { head, new Obstacle { Size = new(0.6f) } } });
        return trap;
    }

    /// <summary>Spikes in each cell of the row, which rise one after the other like a wave.</summary>
    private static IEnumerable<SceneObject> SpikeRow(Row row, bool isLate, bool isHarmless)
    {
        const float Apart = 0.13f;
        return row.Cells.Prepend(row.At).Select((at, i) =>
            Bed("Spike row", new SpikeBed(Plan.Cell, isHarmless: isHarmless), Sounds.TrapSpikes, at,
                Every(4, isLate, grace: Grace + i * Apart), Blow(isHarmless)));
    }

    /// <summary>Rolls to the other wall, sinks there and comes up again where it lay.</summary>
    private static SceneObject Trunk(Row row, bool isLate, TrapCombatModule blow)
    {
        const float Radius = 0.42f, Speed = 6;
        var spin = new Spin { Enabled = false, Speed = new Vector3(float.RadiansToDegrees(Speed / Radius), 0, 0) };
        var wood = new SceneObject { Name = "Wood", Position = Vector3.UnitY * Radius, Components = { new Model(PropModels.RollingTrunk), spin } };
        var trunk = new SceneObject { Name = "Trunk", Children = { wood } };
        var comeBack = new Timeline
        {
            Effects =
            {
                new MoveEffect { Target = wood, To = Vector3.UnitY * -0.7f, Length = 0.4f },
                new CallEffect { At = 0.5f, Call = () => trunk.LocalPosition = Vector3.Zero },
                new MoveEffect { Target = wood, To = Vector3.UnitY * Radius, At = 0.6f, Length = 0.5f },
            },
        };
        var trap = Roller("Rolling trunk", row, isLate, blow, trunk, new Vector2(2.2f, 0.4f), Speed, Sounds.TrapTrunk, () => spin.Enabled = true, () =>
        {
            spin.Enabled = false;
            comeBack.Play();
        });
        trap.Components.Add(comeBack);
        return trap;
    }

    /// <summary>
    /// Races along its rails to their other end, and next time back again. While it stands there, nobody stands in it, and the hero may send it off himself:
    /// then it spares him.
    /// </summary>
    private static SceneObject Cart(Row row, bool isLate, TrapCombatModule blow)
    {
        var (cart, sparks) = Cart();
        var parked = new SceneObject { Name = "Parked", Components = { new Obstacle { Size = new Vector2(0.9f, 1.2f) } } };
        (blow._shareOfBoss, blow._runsOver) = (CartOfBoss, true);
        var trap = Roller("Runaway cart", row, isLate, blow, cart, new Vector2(1.7f, 1), 7.5f, Sounds.TrapCart, () =>
        {
            parked.Active = false;
            sparks.Play();
        }, () =>
        {
            sparks.Stop();
            cart.LocalRotation *= Turn.ByYaw(180);
            (parked.LocalPosition, parked.Active) = (cart.LocalPosition, true);
        });
        parked.Children.Add(new SceneObject
        {
            Name = "Pushcart",
            Components =
            {
                new Pushcart { _send = trap.Get<TrapMovementModule>()!.SendOff! },
                new CapsuleCollider { Radius = 0.8f, Height = 2, Centre = Vector3.UnitY / 2 },
            },
        });
        trap.Children.Add(parked);
        trap.Components.Add(new OnRoomCleared { Callback = () => parked.Active = false });
        return trap;
    }

    private static (SceneObject Cart, Particles Sparks) Cart()
    {
        var sparks = new Particles
        {
            PlaysAtOnce = false,
            Loop = true,
            Rate = 40,
            Radius = 0.4f,
            Shape = EffectShape.Spark,
            Color = "#ffe0a0",
            EndColor = "#ff7a1e00",
            Direction = new Vector3(0, 0.5f, -1),
            Speed = (1, 3),
            Life = (0.2f, 0.4f),
            Size = (0.06f, 0.14f),
        };
        var box = new SceneObject { Name = "Box", LocalScale = new Vector3(1.25f), Components = { new Model(PropModels.RunawayCart), sparks } };
        return (new SceneObject { Name = "Cart", Children = { box } }, sparks);
    }

    /// <summary>Rocks, and then goes along its row through whoever stands there.</summary>
    /// <param name="size">Of its lane, and of what strikes along it.</param>
    /// <param name="outside">How many metres beyond its row it starts, and comes to a stand.</param>
    private static SceneObject Roller(
        string name, Row row, bool isLate, TrapCombatModule blow, SceneObject body, Vector2 size, float speed, SoundClip clip, Action started, Action stopped,
        float outside = 0.4f, float period = 6, float grace = Grace)
    {
        const float Rocking = 1;
        var path = row.Length + 2 * outside;
        var trigger = new BoxCollider { IsTrigger = true, Enabled = false, Size = new Vector3(size.X - 0.6f, 2, size.Y) };
        var lane = new Polyline { Width = size.X, IsGreat = blow._trapDamageMultiplier >= GreatBlow };
        var warning = blow._runsOver ? RedMark(lane) : Mark(lane);
        var sound = RoomSounds.Only(clip, 0.7f);
        var rock = new Timeline { Effects = { new ShakeEffect { Target = body.Children[0], By = new Vector3(0, 0.08f, 0.25f), Length = Rocking } } };
        var roll = new TrapMovementModule
        {
            _cachedTransform = body,
            _maxPathLength = path,
            _speedCurve = new Curve((0, speed)),
            _runDelay = Rocking,
            OnStarted = started + (() =>
            {
                trigger.Enabled = true;
                sound.Play(0);
            }),
            OnStopped = stopped + (() => trigger.Enabled = warning.Active = false),
            OnMoved = share => lane.Passed = share,
        };
        var (front, timer) = (Front(trigger), Every(period, isLate, Warn, grace));
        body.Children.Add(front);
        timer.HasToWait = () => trigger.Enabled || front.Get<RollingTriggerModule>()!.WouldMeetOnlyBoss(path);
        roll.SendOff = Send;
        var trap = Facing(row, Trap(name, row.At - row.Way * outside, body, timer, blow, roll, rock, sound, sound._audioSource));
        trap.Children.Add(warning);
        trap.Components.Add(new OnRoomCleared { Callback = CallOff });
        return trap;

        // the lane is drawn in the world and does not shrink with the body
        void CallOff()
        {
            roll.StopRoutines();
            roll.Stay();
        }

        void Warn()
        {
            lane.Set([body.Position, body.Position + body.Forward * path]);
            lane.Passed = 0;
            warning.Active = true;
            blow.Come();
            rock.Play();
            roll.RunDelayed();
        }

        // the hero knows where it goes, and has nothing to fear from it
        void Send()
        {
            if (trigger.Enabled || warning.Active || !timer.CanActivate)
                return;
            blow.Come(isSent: true);
            roll.RunImmediately();
        }
    }
}
