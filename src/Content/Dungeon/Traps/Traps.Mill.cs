/*
 * Builds an ore mill that runs up and down a row, with a marked lane ahead of it. A movement
 * module on a separate driver object sets the pace, and its callbacks do the rest: Warn draws the
 * lane, Work(true) starts sound, drums and blow, OnMoved reports progress to the lane, and
 * TurnBack switches off, turns the mill and asks for the next run. These local functions share the
 * captured lane, drums, sounds and driver, so the cycle goes on until BreakDown replaces its last
 * link.
 */
using Quendal.Data;
using Quendal.Dungeon;
using static Quendal.Content.TrapParts;

namespace Quendal.Content;

/// <summary>The one trap that is the hero's friend.</summary>
internal static partial class Traps
{
    /// <summary>
    /// Grinds its way across the room and back from the moment the fight begins. Creatures that get between its teeth are gone at once, so it is worth leading
    /// them there; the hero is struck once on each of its ways, and pushed ahead of it.
    /// </summary>
    private static SceneObject Mill(Row row, TrapCombatModule blow)
    {
        // Speed feeds both the top of the speed curve and the turning of the drums, so changing it
        // here keeps them in step.
        const float Width = 2.2f, Depth = 1.6f, Speed = 2.2f, DrumRadius = 0.5f, Quiet = 0.5f;
        (blow.Knockback, blow.KnockbackDistance, blow.KnockbackDuration, blow._runsOver) = (true, 3, 0.25f, true);
        var (engine, teeth, whistle) = (Loop(Sounds.MillEngine), Loop(Sounds.MillTeeth), FighterParts.Source());
        whistle.Clip = Sounds.MillWhistle;
        var sounds = new BuldozerController { _hornAudioSource = whistle, _engineAudioSource = engine, _grinderAudioSources = [new(teeth, Delay: 0.3f)] };
        Spin[] drums = [Drum(), Drum()];
        var lane = new Polyline { Width = Width };
        var way = RedMark(lane);
        var mill = new SceneObject
        {
            Name = "Mill",
            Components = { new Model(PropModels.OreMill), sounds, whistle, engine, teeth },
            Children =
            {
                new SceneObject { Position = PropModels.MillChimney, Components = { Smoke() } },
                drums.Select((drum, i) => new SceneObject
                {
                    Position = new Vector3(0, DrumRadius, i == 0 ? 0.8f : -0.8f),
                    Components = { new Model(PropModels.MillDrum), drum },
                }),
                Trap("Mill teeth", Vector2.Zero, Edge(Reach(Width - 0.2f), Tags.Enemy), new TrapCombatModule { _instantKill = true }),
                Trap("Mill front", Vector2.Zero, Edge(Reach(Width - 0.7f), Tags.Player), blow),
            },
        };
        var drive = new TrapMovementModule
        {
            _cachedTransform = mill,
            _maxPathLength = row.Length - 0.4f,
            _speedCurve = new Curve((0, 0.4f), (1.5f, Speed)),
            _runOnRoundStart = true,
            _runDelay = 1,
            OnStarted = () => Work(true),
            OnMoved = share => lane.Passed = share,
        };
        (drive.OnAnnounced, drive.OnStopped) = (Warn, TurnBack);

        // whatever strikes is an entity of its own, so the mill cannot stand below the one that drives it
        var driver = Trap("Ore mill", Vector2.Zero, new SceneObject(), drive, new OnRoomCleared { Callback = BreakDown });
        // The driver's own body is an empty object, so the mill has to be named here to be put
        // away with it.
        driver.Get<DeactivateTrapModule>()!._partsToDeactivation = [mill];
        return Facing(row, new SceneObject { Name = "Mill's way", Position = new Vector3(row.At.X, 0, row.At.Y), Children = { way, mill, driver } });

        void Warn()
        {
            // Drawn anew for each run, because the mill then stands elsewhere and faces the other
            // way.
            lane.Set([mill.Position, mill.Position + mill.Forward * drive._maxPathLength]);
            (lane.Passed, lane.Inside) = (0, 1);
            way.Active = true;
        }

        void Work(bool isOn)
        {
            way.Active = isOn;
            sounds.Engine(isOn);
            sounds.Grinder(isOn);
            foreach (var drum in drums)
                drum.Enabled = isOn;
            if (!isOn)
                return;
            lane.Inside = Quiet; // it takes its time, and others strike meanwhile
            sounds.Horn();
            blow.Come();
        }

        void TurnBack()
        {
            Work(false);
            // Turned before the next run is asked for, since Warn takes the lane's direction from
            // the mill's Forward.
            mill.LocalRotation *= Turn.ByYaw(180);
            drive.RunDelayed();
        }

        void BreakDown()
        {
            // Replaced before the routines are stopped: with TurnBack still in place, a stop
            // reported from here on would send the mill off again.
            drive.OnStopped = () => Work(false);
            drive.StopRoutines();
            drive.Stay();
        }

        // The caller's width decides who is caught: 2.0 for creatures and 1.5 for the hero, who is
        // thus spared a quarter unit on either side.
        static BoxCollider Reach(float width) => new() { IsTrigger = true, Size = new Vector3(width, 2, Depth), Centre = Vector3.UnitY / 2 };

        // Rolls without slipping at full speed: 2.2 / 0.5 is 4.4 radians, about 252 degrees a
        // second. It starts disabled, and Work lets it turn.
        static Spin Drum() => new() { Enabled = false, Speed = new Vector3(float.RadiansToDegrees(Speed / DrumRadius), 0, 0) };
    }

    private static SoundSource Loop(SoundClip clip)
    {
        var source = FighterParts.Source();
        (source.Clip, source.Loop) = (clip, true);
        return source;
    }

    private static Particles Smoke() => new()
    {
        Loop = true,
        Rate = 7,
        Radius = 0.05f,
        Shape = EffectShape.Smoke,
        Color = "#5a5468a0",
        EndColor = "#5a546800",
        Add = 0,
        Direction = Vector3.UnitY,
        Spread = 0.1f,
        Speed = (1, 1.6f),
        Life = (0.7f, 1.1f),
        Size = (0.18f, 0.28f),
        EndSize = 2.4f,
        Pull = default,
    };
}
