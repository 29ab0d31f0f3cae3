/*
 * Checks when the hero's second ability goes off by itself, when only a button press sets it off,
 * and what a useless press tells the player. Each test calls Meet, which leaves one creature ahead
 * as his target and that slot alone ready; Threaten or Step then adds a danger or a key press. A
 * cast is read from the slot's cooldown and a hit from the creature's health. Meet has to run
 * first, since it opens the room that the other helpers act upon.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>The Delver rams creatures by himself when he stops. He goes on where he was led, and runs into nothing.</summary>
public sealed class HeroRushTests : RealOuting
{
    /// <summary>
    /// How far ahead of him along Z the creature stands. The places of shots and the bounds of the
    /// gap are reckoned from it.
    /// </summary>
    private const float Away = 2.1f;

    private AbilitySlot Rush => Hero.Module<PlayerAbilitiesModule>().Slots[1];

    public enum Peril { None, Charging, Mark, Trap, Shot, ShotAhead, Crowd, Push, Waiting, LedAside, LedAway, HeldUp }

    /// <summary>
    /// None is the control: the same short step without a danger must end in a rush, or the other
    /// rows would prove nothing.
    /// </summary>
    [Theory]
    [InlineData(Peril.None, true)]
    [InlineData(Peril.Charging, false)]
    [InlineData(Peril.Mark, false)]
    [InlineData(Peril.Trap, false)]
    [InlineData(Peril.Shot, false)]
    [InlineData(Peril.ShotAhead, false)]
    [InlineData(Peril.Crowd, false)]
    [InlineData(Peril.Push, false)]
    [InlineData(Peril.Waiting, false)]
    [InlineData(Peril.LedAside, false)]
    [InlineData(Peril.LedAway, false)]
    [InlineData(Peril.HeldUp, false)]
    public void He_rushes_as_far_as_the_first_creature_and_into_no_danger(Peril peril, bool rushes)
    {
        var there = Meet(out var first);
        Threaten(peril, there);
        // A push moves him without any key, so coming to rest after it must not count as a stop of
        // his own.
        if (peril is Peril.Push)
            Hero.Module<KnockbackModule>().Knockback(Vector3.UnitX, 0.5f, 0.2f);
        else
            Step(peril, () => first.Object.Position += Vector3.UnitZ * (peril is Peril.Waiting ? Away : 0));
        // For Waiting the creature is 4.2 m away when he stops, and comes back to 2.1 m only after
        // these 0.6 s. The second wait shows that he does not rush at what comes into reach later.
        Wait(0.6f);
        first.Object.Position = there;
        Wait(0.6f);

        Assert.Equal(rushes, Rush.GetCooldownTime() > 0);
        Assert.Equal(rushes, first.Health() < 1e5f);

        // he stands before it, and has not run through; then it leaves him room. A crowd drifts apart, and takes it a little nearer to him
        var gap = first.Object.Position.Z - Hero.Object.Position.Z - first.HitableRadius;
        if (peril is not Peril.HeldUp)
            Assert.InRange(gap, rushes ? 0.1f : 0.8f, rushes ? 1.1f : Away + 1);
    }

    [Theory]
    [InlineData(Peril.Mark)]
    [InlineData(Peril.Shot)]
    [InlineData(Peril.Crowd)]
    [InlineData(Peril.LedAside)]
    public void Whoever_presses_its_button_lets_him_rush_at_whoever_is_in_reach(Peril peril)
    {
        // The same dangers that hold him back on his own must not hold back a press. For LedAside
        // the key stays down, so he is still being led sideways when he rushes.
        var there = Meet(out var first);
        Threaten(peril, there);
        if (peril is Peril.LedAside)
            Devices.Of(Key.D).IsPressed = true;
        Host.Press(Key.Q);
        Wait(0.6f);
        Assert.True(Rush.GetCooldownTime() > 0);
        Assert.True(first.Health() < 1e5f);
    }

    /// <summary>It went off on its own just before the moment that its player was saving it for.</summary>
    [Fact]
    public void Whoever_has_pressed_a_button_once_chooses_every_moment_himself()
    {
        Meet(out var first);
        Host.Press(Key.Q);
        Wait(1);
        // The first press has used the rush up and moved him. Making it ready again and setting
        // the creature 2.1 m ahead anew restores what would set it off by itself, so only the
        // earlier press can explain that it stays at 0.
        Rush.ElapsedTimeFromLastCast = 100;
        first.Object.Position = Hero.Object.Position + Vector3.UnitZ * Away;
        Step(Peril.None, () => { });
        Wait(1.5f);
        Assert.Equal(0, Rush.GetCooldownTime());
        Host.Press(Key.Q);
        Wait(0.6f);
        Assert.True(Rush.GetCooldownTime() > 0);
    }

    /// <summary>Nothing was seen or heard, as if the keys were broken.</summary>
    [Theory]
    [InlineData(Away, 0, null)]
    [InlineData(Away, 0, null, true)]
    [InlineData(3.7f, 0, null)] // a step farther than he goes by himself
    [InlineData(Away, 4, "combat/not_ready")]
    [InlineData(9, 0, "combat/nobody_near")]
    public void A_button_that_can_do_nothing_now_is_heard_to_refuse_and_says_why(float away, float rests, string? why, bool sleeps = false)
    {
        Meet(out var first);
        if (sleeps)
            first.Module<RestModule>().Rest();
        first.Object.Position = Hero.Object.Position + Vector3.UnitZ * away;
        Wait(0.2f);
        // Leaves that many seconds of cooldown. With 4, about 3 are left after the wait of one
        // second, which fails the check for more than 4 below; only a fresh cast passes it.
        Rush.ElapsedTimeFromLastCast = Rush.Ability.Cooldown - rests;
        var (ears, words) = (new Ears(), new List<string?>());
        Screen<InjuriesController>().OnShowWord += (_, said) => words.Add(said);
        var health = first.Health();
        Host.Press(Key.Q);
        Wait(1);
        Assert.Equal((why is not null, why is null), (ears.Heard.Contains("error"), Rush.GetCooldownTime() > 4));
        // Other words may be shown meanwhile, so only the two refusals are looked for; none found
        // gives null, as a successful press expects.
        Assert.Equal(why, words.Find(static said => said is "combat/not_ready" or "combat/nobody_near"));
        Assert.Equal(why is null, first.Health() < health);
    }

    /// <summary>Over his head arrows tell how far the shot is charged, and would cover it.</summary>
    [Fact]
    public void While_a_shot_is_charged_its_button_says_below_his_feet_what_comes_first()
    {
        Meet(out _);
        Devices.Of(Key.Space).IsPressed = true;
        Wait(1);
        Host.Press(Key.Q);
        Host.Step(2);
        var word = World.All<Label>().Find(static label => label.Text == "Shoot first!");
        // Both heights are brought to screen pixels, and the smaller one is the lower.
        Assert.True(word!.Node.Corners.Center.Y < Camera.Main!.ToView(Hero.Object.Position).Y * Quendal.Engine.Screen.Size.Y);
    }

    /// <summary>One creature ahead of him. Only the rush is ready.</summary>
    private Vector3 Meet(out EnemyCharacter first)
    {
        EnterAlone(new Outing(5, Hero: 2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        var there = Hero.Object.Position + Vector3.UnitZ * Away;
        // A lambda cannot capture an out parameter, hence the second variable for the wait below.
        var dummy = first = Dummy(there);
        foreach (var slot in Hero.Module<PlayerAbilitiesModule>().Slots)
            slot.ElapsedTimeFromLastCast = slot == Rush ? 100 : 0;
        Host.Until(() => Hero.Module<BaseEnemyModule>().Enemy == dummy);
        return there;
    }

    /// <summary>
    /// Sets up what must exist before he steps. Perils without a case here are made by the step or
    /// by the test itself.
    /// </summary>
    private static void Threaten(Peril peril, Vector3 there)
    {
        switch (peril)
        {
            case Peril.Charging:
                Devices.Of(Key.Space).IsPressed = true;
                break;
            case Peril.Mark:
                Get<TargetFactory>().CreateAreaTargetAsync(there, Quaternion.Identity, mark =>
                {
                    (mark.Range, mark.Angle) = (1, 360);
                    mark.Show();
                }, poolID: 2);
                break;
            case Peril.Trap:
                World.Add(new SceneObject { Position = there, Components = { new TrapMark(), new GroundMark() } });
                break;
            case Peril.Shot:
                // Looks along X and lies 1.1 m ahead of him in Z, so its way crosses the one he
                // would rush along.
                Shoot(there + new Vector3(-3, 1, -1), yaw: 90);
                break;
            case Peril.ShotAhead:
                // Stands 0.6 m ahead of him, since the distance to the creature cancels out, and
                // looks back at him.
                Shoot(there + new Vector3(0, 1, 0.6f - Away), yaw: 180);
                break;
            case Peril.Crowd:
                foreach (var aside in new[] { Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ })
                    Dummy(there + aside).Object.Get<GroundAgent>()!.Enabled = false; // or they would drift apart
                break;
        }
    }

    /// <summary>It hangs in the air, and touches nobody.</summary>
    private static void Shoot(Vector3 from, float yaw) =>
        ProjectileFactory.Instance.CreateAsync<Projectile>(1, from, Turn.ByYaw(yaw), [], null!, (_, _) => { }, null, 1, 0, 0, null, null);

    /// <summary>
    /// Leads him for 0.15 s and lets go. The action comes while the key is still down, so its
    /// effect is in place when he stops. For HeldUp the key stays down and his speed is taken away
    /// instead, so he stands still without having been let go.
    /// </summary>
    private void Step(Peril peril, Action happens)
    {
        var key = Devices.Of(peril switch { Peril.LedAside => Key.D, Peril.LedAway => Key.S, _ => Key.W });
        key.IsPressed = true;
        Wait(0.1f);
        happens();
        Wait(0.05f);
        key.IsPressed = peril is Peril.HeldUp;
        if (peril is Peril.HeldUp)
            Hero.Grant(BonusType.MovementSpeed, -1);
    }
}
