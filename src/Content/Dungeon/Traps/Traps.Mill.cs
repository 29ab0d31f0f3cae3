using Quendal.Data;
using Quendal.Dungeon;
using static Quendal.Content.TrapParts;

namespace Quendal.Content;

/// <summary>The one trap that is the hero's friend.</summary>
internal static partial class Traps
{
    /// <summary>
    /// Grinds its way across the room and back from the moment the fight begins. Creatures that get between its teeth are gone at once, so it is worth leading
    /// them there; the hero is only pushed ahead of it.
    /// </summary>
    private static SceneObject Mill(Row row, TrapCombatModule blow)
    {
        const float Width = 2.2f, Depth = 1.6f, Speed = 2.2f, DrumRadius = 0.5f;
        (blow.Knockback, blow.KnockbackDistance, blow.KnockbackDuration) = (true, 3, 0.25f);
        var (engine, teeth, whistle) = (Loop(Sounds.MillEngine), Loop(Sounds.MillTeeth), FighterParts.Source());
        whistle.Clip = Sounds.MillWhistle;
        var sounds = new BuldozerController { _hornAudioSource = whistle, _engineAudioSource = engine, _grinderAudioSources = [new(teeth, Delay: 0.3f)] };
        Spin[] drums = [Drum(), Drum()];
        var way = Mark(new GroundMark { Shape = EffectShape.Solid, Color = Chalk.Fade(0.45f), Radius = Width / 2, Add = 0.2f, Order = 1 });
        way.Position = Vector3.UnitZ * (Depth / 2 + Width / 2);
        var mill = new SceneObject
        {
            Name = "Mill",
            Components = { new Model(PropModels.OreMill), sounds, whistle, engine, teeth },
            Children =
            {
                way,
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
        };
        drive.OnStopped = TurnBack;

        // whatever strikes is an entity of its own, so the mill cannot stand below the one that drives it
        var driver = Trap("Ore mill", Vector2.Zero, new SceneObject(), drive, new OnRoomCleared { Callback = BreakDown });
        driver.Get<DeactivateTrapModule>()!._partsToDeactivation = [mill];
        return Facing(row, new SceneObject { Name = "Mill's way", Position = new Vector3(row.At.X, 0, row.At.Y), Children = { mill, driver } });

        void Work(bool isOn)
        {
            way.Active = isOn;
            sounds.Engine(isOn);
            sounds.Grinder(isOn);
            foreach (var drum in drums)
                drum.Enabled = isOn;
            if (isOn)
                sounds.Horn();
        }

        void TurnBack()
        {
            Work(false);
            mill.LocalRotation *= Turn.ByYaw(180);
            drive.RunDelayed();
        }

        void BreakDown()
        {
            drive.OnStopped = () => Work(false);
            drive.StopRoutines();
            drive.Stay();
        }

        static BoxCollider Reach(float width) => new() { IsTrigger = true, Size = new Vector3(width, 2, Depth), Centre = Vector3.UnitY / 2 };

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
