/*
 * Builds a turntable that sends a cart at the hero each period. The timer calls BringCart, which
 * puts the cart back and plays the timeline: the cart rises while the table turns to the hero,
 * Warn fixes the lane, and the movement module then drives the cart along it. That module's
 * callbacks arm the trigger at the start and break the cart at the end. Table and cart share one
 * rotation, so the lane read from the table is also the cart's way.
 */
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using static Quendal.Content.TrapParts;

namespace Quendal.Content;

internal static partial class Traps
{
    /// <summary>
    /// Once the boss is wounded, carts come up on his turntable. It turns each to the hero and stops; then the cart races off that way, until a wall breaks it.
    /// </summary>
    private static SceneObject Turntable(Vector2 at, TrapCombatModule blow)
    {
        // The cart leaves after 0.5 + 1.5 + 0.9 = 2.9 seconds and needs at most 22 / 10 = 2.2
        // more, so it is broken well within the 7.5 of the period.
        const float Period = 7.5f, Rising = 0.5f, Turning = 1.5f, Warning = 0.9f, Speed = 10, Farthest = 22, Width = 1.7f, DegreesPerSecond = 200;
        var table = new SceneObject { Name = "Table", Components = { new Model(PropModels.Turntable) { CastsShadow = false } } };
        var (cart, sparks) = Cart();
        // Relies on Cart putting the visible body first among its children.
        var box = cart.Children[0];
        var trigger = new BoxCollider { IsTrigger = true, Enabled = false, Size = new Vector3(Width - 0.6f, 2, 1) };
        var lane = new Polyline { Width = Width, IsGreat = true };
        var (warning, carts, sound) = (Mark(lane), new SceneObject { Name = "Carts", Children = { cart } }, RoomSounds.Only(Sounds.TrapCart, 0.7f));
        Particles[] crash = [Bursts.Chips(16, 1.3f), .. Bursts.Dust("#cdbca0"), .. Bursts.Spark("#ffd27a")];
        foreach (var part in crash)
            part.PlaysAtOnce = false;
        var wreck = new SceneObject { Name = "Wreck", Components = { crash } };
        var roll = new TrapMovementModule
        {
            _cachedTransform = cart,
            _maxPathLength = Farthest,
            _speedCurve = new Curve((0, Speed)),
            OnStarted = Start,
            OnStopped = Break,
            OnMoved = share => lane.Passed = share,
        };
        // The NumberEffect serves only to call TurnToHero as long as it runs; its number is
        // ignored. It ends as Warn reads the direction, so the lane no longer follows the hero.
        var run = new Timeline
        {
            Effects =
            {
                new MoveEffect { Target = box, From = -1.4f * Vector3.UnitY, To = Vector3.Zero, Length = Rising },
                new NumberEffect { Length = Rising + Turning, Set = _ => TurnToHero() },
                new CallEffect { At = Rising + Turning, Call = Warn },
                new ShakeEffect { At = Rising + Turning, Target = box, By = new Vector3(0, 0.08f, 0.25f), Length = Warning },
                new CallEffect { At = Rising + Turning + Warning, Call = roll.RunImmediately },
            },
        };

        // its edge stays active, or the trap would not know it
        box.Active = false;
        var (front, timer) = (Front(trigger), Every(Period, isLate: false, BringCart));
        cart.Children.Add(front);
        timer.HasToWait = () => front.Get<RollingTriggerModule>()!.WouldMeetOnlyBoss(ahead: 0);
        blow._shareOfBoss = CartOfBoss;
        var trap = Trap("Turntable", at, carts, timer, blow, roll, run, sound, sound._audioSource);
        trap.Children.Add([table, warning, wreck]);
        trap.Components.Add(new OnRoomCleared { Callback = CallOff });
        return ForBoss(trap, isNews: true);

        void BringCart()
        {
            // The last run left the cart where it broke.
            cart.LocalPosition = Vector3.Zero;
            box.Active = true;
            run.Play();
        }

        void TurnToHero()
        {
            // At 200 degrees a second half a turn takes 0.9 of the 2 seconds. Without a hero the
            // table keeps its direction.
            if (World.First<PlayerCharacter>() is { } hero)
                table.Rotation = cart.Rotation =
                    Turn.Towards(table.Rotation, Turn.Along((hero.Object.Position - table.Position) with { Y = 0 }), DegreesPerSecond * Clock.Delta);
        }

        void Warn()
        {
            var way = table.Forward;
            roll._maxPathLength = Physics.Ray(table.Position + Vector3.UnitY, way, Farthest, GameLayers.Walls, out var wall) ? wall.Distance : Farthest;
            lane.Set([table.Position, table.Position + way * roll._maxPathLength]);
            // The last run left its share here, and the new lane would begin as partly passed.
            lane.Passed = 0;
            warning.Active = true;
        }

        void Start()
        {
            trigger.Enabled = true;
            sparks.Play();
            sound.Play(0);
        }

        void Break()
        {
            // The wreck is an object of its own, so its particles still show once the box is
            // switched off below.
            wreck.Position = cart.Position + Vector3.UnitY * 0.6f;
            foreach (var part in crash)
                part.Play();
            sparks.Stop();
            box.Active = trigger.Enabled = warning.Active = false;
        }

        void CallOff()
        {
            // The timeline stops first, so that it cannot send the cart off after the movement was
            // ended.
            run.Stop();
            roll.StopRoutines();
            warning.Active = trigger.Enabled = false;
        }
    }
}
