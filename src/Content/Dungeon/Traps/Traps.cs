using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using static Quendal.Content.TrapParts;

namespace Quendal.Content;

/// <summary>The traps that a plan names. Each shows where it will strike before it does.</summary>
internal static class Traps
{
    private const int Dart = 31;

    /// <param name="isHarmless">In an activity a hit costs points instead of health, and cannot be dodged.</param>
    public static IEnumerable<SceneObject> In(Plan plan, bool isHarmless) =>
    [
        .. plan.Find(Signs.Spikes).Select((at, i) => Spikes(at, isLate: i % 2 == 1, Blow(isHarmless))),
        .. plan.Find(Signs.FlameJet).Select((at, i) => FlameJet(at, isLate: i % 2 == 1, Blow(isHarmless))),
        .. plan.Find(Signs.Blade).Select((at, i) => Blade(at, isLate: i % 2 == 1, Blow(isHarmless))),
        .. plan.Find(Signs.DartsRight).Concat(plan.Find(Signs.DartsLeft)).Select((at, i) => Turret(at, isLate: i % 2 == 1, plan.SignAt(at))),
        .. plan.Find(Signs.Trunk).Select(at => Trunk(at, plan, Blow(isHarmless, 1.5f))),
        .. plan.Find(Signs.Tar).Select(Tar),
    ];

    public static TrapCombatModule Blow(bool isHarmless, float multiplier = 1) =>
        new() { _trapDamageMultiplier = isHarmless ? 0 : multiplier, _ignoreDodge = isHarmless };

    private static SceneObject Spikes(Vector2 at, bool isLate, TrapCombatModule blow)
    {
        var bed = new SpikeBed(1.4f);
        var sound = RoomSounds.Only(Sounds.TrapSpikes, 0.45f);
        var strike = Strike(bed.Warn, 0.6f, Shoot, 0.4f, bed.Rest);
        return Trap("Spike trap", at, bed.Object, Every(2, isLate, strike.Play), blow, strike, sound, sound._audioSource);

        void Shoot()
        {
            bed.Strike();
            sound.Play(0);
        }
    }

    private static SceneObject FlameJet(Vector2 at, bool isLate, TrapCombatModule blow)
    {
        const float Radius = 1.1f, WarningTime = 0.8f, HarmTime = 1.2f;
        var trigger = new SphereCollider { IsTrigger = true, Enabled = false, Radius = Radius - 0.3f, Centre = new Vector3(0, 0.5f, 0) };
        var ring = new GroundMark { Shape = EffectShape.Ring, Color = "#ff8a4ac0", Add = 0.5f, Order = 2 };
        var warning = Mark(new GroundMark { Color = Red, Radius = Radius, Add = 0.12f, Order = 1 }, ring, new Halo { Color = "#ff7a1ec0", Size = 0.7f });
        var flames = new Particles
        {
            PlaysAtOnce = false,
            Duration = HarmTime - 0.25f,
            Burst = 10,
            Rate = 55,
            Radius = 0.45f,
            Shape = EffectShape.Flame,
            Tilt = 20,
            Direction = Vector3.UnitY,
            Spread = 0.45f,
            Speed = (2.5f, 4.5f),
            Life = (0.3f, 0.5f),
            Size = (0.4f, 0.65f),
            EndSize = 0.4f,
            Color = "#ffb83a",
            EndColor = "#e8301800",
            Add = 0.4f,
            Pull = default,
        };
        var sound = RoomSounds.Only(Sounds.TrapFlame, 0.55f);
        var strike = Strike(() => warning.Active = true, WarningTime, Burn, HarmTime, () => warning.Active = trigger.Enabled = false);
        strike.Effects.Add(new NumberEffect { To = Radius, Length = WarningTime, Curve = Curve.Straight, Set = radius => ring.Radius = radius });
        blow.DamageType = DamageType.Fire;
        var fire = new SceneObject { Name = "Fire", Components = { flames }, Children = { warning, Edge(trigger) } };
        return Trap("Flame jet", at, fire, Every(3.5f, isLate, strike.Play), blow, strike, sound, sound._audioSource);

        void Burn()
        {
            trigger.Enabled = true;
            flames.Play();
            sound.Play(0);
        }
    }

    private static SceneObject Blade(Vector2 at, bool isLate, TrapCombatModule blow)
    {
        const float Radius = 1.5f, OneTurn = 2.4f;
        var trigger = new BoxCollider { IsTrigger = true, Size = new Vector3(0.1f, 1, 0.6f), Centre = new Vector3(0, 0.5f, Radius - 0.55f) };
        var circle = Mark(new GroundMark { Color = Red.Fade(0.6f), Radius = Radius, Add = 0.12f, Order = 1 });
        circle.Active = true;
        var arm = new SceneObject
        {
            Name = "Arm",
            Rotation = Turn.ByYaw(isLate ? 180 : 0),
            Components = { new Model(PropModels.SwingingBlade), new Spin { Speed = new Vector3(0, 360 / OneTurn, 0) } },
            Children = { circle, Edge(trigger) },
        };
        var sound = RoomSounds.Only(Sounds.TrapSaw, 0.3f);
        var foot = new CapsuleCollider { Radius = 0.25f, Height = 0.6f };
        return Trap("Swinging blade", at, arm, Every(OneTurn, isLate, () => sound.Play(0)), blow, sound, sound._audioSource, foot, new Obstacle());
    }

    /// <summary>The head stands against the wall behind it.</summary>
    private static SceneObject Turret(Vector2 at, bool isLate, char sign)
    {
        const float Farthest = 22;
        var side = sign == Signs.DartsRight ? 1 : -1;
        var head = new Model(PropModels.DartTurret);
        var muzzle = new SceneObject { Name = "Muzzle", Position = new Vector3(0, 0.7f, 0.75f) };
        var line = new Polyline { Width = 0.3f };
        var warning = Mark(line);
        var weapon = new TrapRangedCombatModule { _projectileID = Dart, _muzzles = [muzzle], _ignoredLayers = [GameLayers.Creature, 0] };
        var sound = RoomSounds.Only(Sounds.TrapDart, 0.6f);
        var shooting = Every(2.5f, isLate);
        var strike = Strike(Aim, 0.7f, Shoot, 0.3f, () => warning.Active = false);
        shooting.OnTrapActivated = strike.Play;
        var eyes = new SceneObject { Name = "Eyes", Children = { warning } };
        var turret = Trap("Dart turret", at - Vector2.UnitX * side * 0.3f, eyes, shooting, weapon, strike, sound, sound._audioSource);
        turret.Rotation = Turn.ByYaw(90 * side);
        turret.Children.Add(muzzle);
        turret.Children.Add(new SceneObject { Name = "Head", LocalScale = new Vector3(1.6f), Components = { head, new Obstacle { Size = new(0.6f) } } });
        warning.Children.Add(new SceneObject { Position = new Vector3(0, 1.1f, 0.5f), Components = { new Halo { Color = Red, Size = 0.6f } } });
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
            head.Flash(Red.Fade(0.5f));
            sound.Play(0);
        }
    }

    /// <summary>Rocks, rolls from its wall along its row to the other one, sinks there and comes up again where it lay.</summary>
    private static SceneObject Trunk(Vector2 at, Plan plan, TrapCombatModule blow)
    {
        const float Radius = 0.42f, Speed = 6, Rocking = 1, Width = 2.2f;
        var way = -Vector2.UnitX * MathF.Sign(at.X);
        var path = Plan.Cell * Enumerable.Range(1, 2 * Plan.Side).TakeWhile(cell => Plan.IsFloor(plan.SignAt(at + way * cell * Plan.Cell))).Count() + 0.8f;
        var trigger = new BoxCollider { IsTrigger = true, Enabled = false, Size = new Vector3(Width - 0.6f, 2, 0.4f) };
        var spin = new Spin { Enabled = false, Speed = new Vector3(float.RadiansToDegrees(Speed / Radius), 0, 0) };
        var wood = new SceneObject { Name = "Wood", Position = Vector3.UnitY * Radius, Components = { new Model(PropModels.RollingTrunk), spin } };
        var trunk = new SceneObject { Name = "Trunk", Children = { wood, Edge(trigger) } };
        var lane = new Polyline { Width = Width };
        var warning = Mark(lane);
        var sound = RoomSounds.Only(Sounds.TrapTrunk, 0.7f);
        var rock = new Timeline { Effects = { new ShakeEffect { Target = wood, By = new Vector3(0, 0.08f, 0.25f), Length = Rocking } } };
        var comeBack = new Timeline
        {
            Effects =
            {
                new MoveEffect { Target = wood, To = Vector3.UnitY * -0.7f, Length = 0.4f },
                new CallEffect { At = 0.5f, Call = () => trunk.LocalPosition = Vector3.Zero },
                new MoveEffect { Target = wood, To = Vector3.UnitY * Radius, At = 0.6f, Length = 0.5f },
            },
        };
        var roll = new TrapMovementModule
        {
            _cachedTransform = trunk,
            _maxPathLength = path,
            _speedCurve = new Curve((0, Speed)),
            _runDelay = Rocking,
            OnStarted = () =>
            {
                spin.Enabled = trigger.Enabled = true;
                sound.Play(0);
            },
            OnStopped = () =>
            {
                spin.Enabled = trigger.Enabled = warning.Active = false;
                comeBack.Play();
            },
        };
        var trap = Trap("Rolling trunk", at - way * 0.4f, trunk, Every(6, isLate: false, Warn), blow, roll, rock, comeBack, sound, sound._audioSource);
        trap.Rotation = Turn.Along(new Vector3(way.X, 0, 0));
        trap.Children.Add(warning);
        trap.Components.Add(new OnRoomCleared { Callback = CallOff });
        return trap;

        // the lane is drawn in the world and does not shrink with the trunk
        void CallOff()
        {
            roll.StopRoutines();
            warning.Active = trigger.Enabled = false;
        }

        void Warn()
        {
            lane.Set([trunk.Position, trunk.Position + trunk.Forward * path]);
            warning.Active = true;
            rock.Play();
            roll.RunDelayed();
        }
    }

    private static SceneObject Tar(Vector2 at)
    {
        const float Radius = 1.3f;
        var region = new TrapBonusesRegion
        {
            _validDetectedTags = [Tags.Player],
            _detectStayState = true,
            _detectStayStateInterval = 0.25f,
            EffectOnStay = new("Tar", [new(BonusType.MovementSpeed, -0.4f)]),
        };
        var bubbles = new Particles
        {
            Loop = true,
            Rate = 3,
            Radius = 0.7f,
            Shape = EffectShape.Ring,
            Flat = true,
            Color = "#8c78b0a0",
            EndColor = "#8c78b000",
            Add = 0,
            Speed = (0, 0),
            Life = (0.8f, 1.2f),
            Size = (0.06f, 0.1f),
            EndSize = 3,
            Pull = default,
            Local = true,
        };
        var pool = new SceneObject { Name = "Pool", Components = { bubbles } };
        pool.Children.Add(new SceneObject { LocalScale = new Vector3(Radius, 1, Radius), Components = { new Model(PropModels.Tar) { CastsShadow = false } } });
        // a trigger that has shrunk to a point would still be stepped on: this one shrinks towards a point deep below the floor
        var grip = new SceneObject
        {
            Name = "Grip",
            Position = Vector3.UnitY * -3,
            Components = { new SphereCollider { IsTrigger = true, Radius = Radius - 0.3f, Centre = Vector3.UnitY * 3.5f }, region },
        };
        var tar = Trap("Tar", at, pool);
        tar.Children.Add(grip);
        tar.Get<DeactivateTrapModule>()!._partsToDeactivation.Add(grip);
        return tar;
    }
}
