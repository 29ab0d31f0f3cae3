using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using static Quendal.Content.TrapParts;

namespace Quendal.Content;

/// <summary>What a boss's room does for him once he is wounded, and what announces it.</summary>
internal static partial class Traps
{
    /// <summary>The crown and each carp cross the court once in so many seconds at most, and each needs so many for itself.</summary>
    private const float CourtPeriod = 10, CourtTurn = 3.6f;

    /// <summary>Shots of the design sheets.</summary>
    private const int SlowSpark = 24, QuickSpark = 28;

    /// <summary>
    /// The lamp's bell means the hero: one of its inner lines lies under him wherever he stands. And it has an echo, a second wave, which flies through the
    /// gaps of the first, so that nobody waits there. He begins nothing until its sparks are gone, and it falls silent when he takes the light.
    /// </summary>
    public static SceneObject Bell(Landmark landmark) =>
        ForBoss(Bell(landmark, period: 7.5f, hasEcho: true, blow: 2.4f, QuickSpark), endsWithStage: true, turn: 6.4f, isNews: true);

    /// <summary>On the way to it hang gongs, which do the same more gently: they and the creatures take turns, or nobody could read their lanes.</summary>
    public static SceneObject Gong(Landmark landmark)
    {
        var gong = Bell(landmark, period: 9, hasEcho: false, blow: 1.2f, SlowSpark);
        gong.Get<ActivateTrapModule>()!.HasToWait = static () => MultishotAbility.FillsAir || LanesAbility.CoverFloor;
        return gong;
    }

    /// <summary>Each toll sends a slow wave of sparks through the whole hall.</summary>
    private static SceneObject Bell(Landmark landmark, float period, bool hasEcho, float blow, int spark)
    {
        const int Sparks = 6, Reach = 20;
        const float Flight = 2, Warning = 1.2f, Gap = 2.1f, Bulge = 1.4f, FromSide = 1.9f, Flying = 0.35f, RunsOut = 0.35f;
        var weapon = new TrapRangedCombatModule { _projectileID = spark, _trapDamageMultiplier = blow, _ignoredLayers = [GameLayers.Creature, 0] };
        weapon._share = hasEcho ? 0.1f : 0;
        var way = landmark.At.X == 0 ? -Vector3.UnitZ : new Vector3(-MathF.Sign(landmark.At.X), 0, 0);
        Dictionary<SceneObject, (Vector3 From, Vector3 To)> lines = [];
        var (first, second, bronze, sound) = (Wave(Sparks), Wave(Sparks - 1), new Model(landmark.Figure()), RoomSounds.Only(Sounds.Toll));
        var next = first;
        var bell = new SceneObject { Name = "Bronze", Rotation = Turn.ByYaw(landmark.Yaw), Components = { bronze } };
        var timer = Every(period, isLate: false);
        var toll = new Timeline
        {
            Effects =
            {
                new NumberEffect { Length = 2 * Warning + (hasEcho ? Flight : 1), Curve = Curve.Straight, Set = Swing },
                new CallEffect { Call = () => Announce(next) },
                new NumberEffect { Length = RunsOut, Set = share => Draw(next, share) },
                new CallEffect { At = Warning, Call = ShootNext },
            },
        };
        if (hasEcho)
            toll.Effects.AddRange([
                new CallEffect { At = Warning + Flight, Call = () => Follow(first, second) },
                new NumberEffect { At = Warning + Flight, Length = RunsOut, Set = share => Draw(second, share) },
                new CallEffect { At = 2 * Warning + Flight, Call = () => Shoot(second) },
                new CallEffect { At = 2 * (Warning + Flight), Call = () => second.Active = false },
            ]);
        var waves = new SceneObject { Name = "Waves", Children = { first, second } };
        timer.OnTrapActivated = () =>
        {
            if (hasEcho && World.First<PlayerCharacter>() is { Object.Position.Z: var hero })
                waves.LocalPosition += Vector3.UnitZ * first.Children.Skip(1).SkipLast(1).Select(muzzle => hero - muzzle.Position.Z).MinBy(MathF.Abs);
            toll.Play();
        };
        var trap = Trap("Bell", landmark.At, waves, timer, weapon, toll, sound, sound._audioSource);
        trap.Children.Add(bell);
        trap.Get<DeactivateTrapModule>()!._useAnimation = false;
        return trap;

        // in a bow that is farthest ahead in its middle, as sound spreads
        SceneObject Wave(int count)
        {
            var wave = new SceneObject { Name = TrapParts.Warning, Active = false };
            for (var aside = Gap * (1 - count) / 2; wave.Children.Count < count; aside += Gap)
                wave.Children.Add(new SceneObject
                {
                    Name = "Muzzle",
                    Position = Start(aside),
                    Rotation = Turn.Along(way),
                    Components = { new TrapMark { IsSeenFromAfar = hasEcho }, new Polyline { Width = 0.8f, IsStriped = true, Color = Danger } },
                });
            return wave;
        }

        Vector3 Start(float aside) =>
            way * (FromSide + Bulge * MathF.Cos(aside / Gap / Sparks * MathF.PI)) + new Vector3(-way.Z * aside, LowShot, MathF.Abs(way.X) * aside);

        void Announce(SceneObject wave)
        {
            // the boss may have fallen meanwhile
            if (!timer.CanActivate)
                return;
            Light(wave, 1);
            if (!hasEcho)
            {
                MultishotAbility.TakeAir(Warning + Flight);
                LanesAbility.TakeFloor(Warning + Flight);
            }

            foreach (var muzzle in wave.Children)
            {
                muzzle.LocalPosition = Start(Vector3.Dot(muzzle.LocalPosition, new Vector3(-way.Z, 0, MathF.Abs(way.X))));
                var floor = Enumerable.Range(0, Reach).Select(metre => muzzle.Position with { Y = 0 } + muzzle.Forward * metre).Where(IsFloor).ToList();
                lines[muzzle] = floor is [var from, .., var to] ? (from, to) : default;

                // a wall that stands before the floor would catch the spark
                var edge = floor.FirstOrDefault(muzzle.Position) with { Y = muzzle.Position.Y };
                if (Physics.Ray(muzzle.Position, way, Vector3.Distance(muzzle.Position, edge), GameLayers.Walls, out _))
                    muzzle.Position = edge;
            }
            Draw(wave, 0);
            wave.Active = true;
            bronze.Flash("#d49cffa0", 0.6f);
            sound.Play(0);
        }

        // they run out from the bell, so that it is seen what draws them
        void Draw(SceneObject wave, float share)
        {
            foreach (var muzzle in wave.Children)
                if (lines.TryGetValue(muzzle, out var line))
                    muzzle.Get<Polyline>()!.Set(line == default ? [] : [line.From, Vector3.Lerp(line.From, line.To, Math.Max(share, 0.1f))]);
        }

        // without an echo the next stroke goes where this one has left gaps
        void ShootNext()
        {
            Shoot(next);
            next = hasEcho || next == second ? first : second;
        }

        // full stripes say that it is about to be struck, pale ones that something flies there
        void Light(SceneObject wave, float share)
        {
            foreach (var muzzle in wave.Children)
                muzzle.Get<Polyline>()!.Color = Danger.Fade(share);
        }

        static bool IsFloor(Vector3 place) => Ground.Nearest(place, 0.5f, out _);

        // what flies is where the floor is marked
        void Follow(SceneObject last, SceneObject echo)
        {
            last.Active = false;
            Announce(echo);
        }

        void Shoot(SceneObject wave)
        {
            wave.Active = hasEcho && timer.CanActivate;
            Light(wave, Flying);
            weapon._muzzles = [.. wave.Children];
            if (timer.CanActivate)
                weapon.Shot();
        }

        void Swing(float share) =>
            bell.LocalRotation = Turn.ByYaw(landmark.Yaw) * Turn.ByPitch(14 * (1 - share) * MathF.Sin(share * MathF.PI * 6));
    }

    /// <summary>
    /// An old fish of the flooded court comes up beside the hero, crosses the hall in three bounds, over the tables too, and next time comes back.
    /// </summary>
    private static SceneObject Carp(Row row, bool isLate, TrapCombatModule blow)
    {
        const float Height = 1.1f, Bounds = 3, Outside = 1.2f, Speed = 7.5f;

        // so deep that only its back is seen
        const float Sunk = -1.3f;
        var spray = Bursts.Splash();
        foreach (var part in spray)
            part.PlaysAtOnce = false;
        var fish = new Model(CreatureModels.CourtCarp);
        var body = new SceneObject { Name = "Body", Position = Vector3.UnitY * Sunk, LocalScale = new Vector3(2), Components = { fish } };
        var leap = new Timeline { Effects = { new NumberEffect { Length = (row.Length + 2 * Outside) / Speed, Curve = Curve.Straight, Set = Leap } } };
        var carp = new SceneObject { Name = "Carp", Components = { spray }, Children = { body } };
        Vector3? home = null;
        var trap = Roller("Leaping carp", row, isLate, blow, carp, new Vector2(1.7f, 1), Speed, Sounds.Splash, Start, () =>
        {
            Splash();
            leap.Stop();
            carp.LocalRotation *= Turn.ByYaw(180);
            (body.LocalPosition, body.LocalRotation) = (Vector3.UnitY * Sunk, Quaternion.Identity);
        }, Outside, CourtPeriod);
        trap.Components.Add(leap);
        var (timer, waters) = (trap.Get<ActivateTrapModule>()!, row.Plan.Find(Signs.Carp).Select(at => at.Y - row.At.Y).ToList());
        timer.SeeksHero = true;
        timer.OnTrapActivated = ComeUp + timer.OnTrapActivated;
        return ForBoss(trap, turn: CourtTurn, isNews: true);

        void ComeUp()
        {
            if (World.First<PlayerCharacter>() is not { } hero)
                return;
            home ??= trap.Position;
            var lane = Math.Clamp(hero.Object.Position.Z - home.Value.Z, waters.Min() - Plan.Cell / 2, waters.Max() + Plan.Cell / 2);
            trap.Position = home.Value + lane * Vector3.UnitZ;
            Splash();
        }

        void Start()
        {
            Splash();
            leap.Play();
        }

        void Splash() => Array.ForEach(spray, part => part.Play());

        void Leap(float share)
        {
            var bound = share * Bounds % 1;
            body.LocalPosition = Vector3.UnitY * (Height * MathF.Sin(bound * MathF.PI));
            body.LocalRotation = Turn.ByPitch(70 * (bound - 0.5f));
        }
    }

    /// <summary>
    /// The steward still keeps the throne dusted, and its crown: it rolls down the carpet, through whoever is in its way, and next time home again. He bows
    /// as it leaves. Once he is wounded the carps are announced, and it leaves them the first turn.
    /// </summary>
    private static SceneObject Crown(Row row, TrapCombatModule blow)
    {
        const float Radius = 1, Speed = 6.5f, FromFloor = 1.9f, AfterCarps = 4;
        blow._shareOfBoss = CartOfBoss;
        var spin = new Spin { Enabled = false, Speed = new Vector3(float.RadiansToDegrees(Speed / Radius), 0, 0) };
        var wheel = new SceneObject { Name = "Gold", Position = Vector3.UnitY * Radius, Components = { new Model(PropModels.RollingCrown), spin } };
        var crown = new SceneObject { Name = "Crown", Children = { wheel } };
        var trap = Roller("Rolling crown", row, isLate: false, blow, crown, new Vector2(1.7f, 1), Speed, Sounds.TrapCart, () => spin.Enabled = true, () =>
        {
            spin.Enabled = false;
            crown.LocalRotation *= Turn.ByYaw(180);
        }, FromFloor, CourtPeriod, Grace + AfterCarps);
        return ForBoss(trap, turn: CourtTurn, isEarly: true);
    }

    /// <summary>Rests until the boss is roused, for the first time or the second, or until then comes half as often.</summary>
    private static SceneObject ForBoss(
        SceneObject trap, int stage = 1, bool endsWithStage = false, float turn = 0, bool isEarly = false, bool isNews = false)
    {
        var timer = trap.Get<ActivateTrapModule>()!;
        trap.Components.Add(new BossTrapModule
        {
            _trap = timer,
            _delay = Math.Max(0, timer.ActivateOnStartDelay - Grace),
            _stage = stage,
            _endsWithStage = endsWithStage,
            _turn = turn,
            _isEarly = isEarly,
            _isNews = isNews,
        });
        return trap;
    }
}
