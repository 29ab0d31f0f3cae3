/*
 * Checks how area effects, ground marks and visual effects are made, timed, shown and given back.
 * A test first opens a Shooter or a TestHost, whose clock it then drives by waiting or stepping.
 * The factories hand over what they make through a callback and not as a return value, so a test
 * sets up or collects the object there and looks at its state after some time has passed. The last
 * test goes over the design data instead and looks up the graphics each projectile names.
 */
using Game.Tests.Characters;
using Game.Tests.Meta;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;

namespace Game.Tests.Abilities;

public class EffectTests
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void An_area_effect_announces_itself_and_strikes_its_circle_once(float channelling, float after)
    {
        using var range = new Shooter();
        // The circle has a radius of 2 round the origin, so 1.5 lies within it and 4 outside. The
        // weapon's 10 points times the coefficient 3 take 30, which leaves the near creature 70.
        var (near, far) = (Arena.Creature(100).At(0, 1.5f), Arena.Creature(100).At(0, 4));
        var area = new AOEData { Range = 2, ChannellingTime = channelling, GetDamageCoeff = () => 3 };
        Workflow.Instance.DIContainer.Get<AOEFactory>()!.CreateAOEAsync(area, Vector3.Zero, Quaternion.Identity, effect =>
        {
            effect.Hitter = range.Weapon;
            effect.ApplyAOE(area);
        });

        // Without channelling the blow has landed when the factory call returns, so no time passes
        // here. With 1 second the mark stands at 0.5 halfway and nobody is hurt yet; the extra
        // 0.04 carries the clock past the end.
        if (after > 0)
        {
            range.Wait(after / 2);
            var mark = Assert.Single(Shooter.Marks);
            Assert.Equal((2, 0.5f, 100), (mark.Range, MathF.Round(mark.Progress, 1), near.Health()));
            range.Wait(after / 2 + 0.04f);
        }

        Assert.Equal((70, 100), (near.Health(), far.Health()));
        Assert.Empty(Shooter.Marks);
        Assert.Empty(World.All<BaseAOE>());
        range.Wait(1);
        Assert.Equal(70, near.Health());
    }

    [Fact]
    public void A_template_that_is_no_area_effect_is_named_in_the_log()
    {
        using var host = new TestHost();
        host.ExpectError("AOE template Pebble has no BaseAOE component on its root");
        var factory = new AOEFactory(new SceneObjectStorage { [0] = new Template("Pebble", () => new SceneObject()) }, World.Add(new SceneObject()));
        // The callback fails the test if it runs: a template without the component must end in the
        // log entry and hand over nothing.
        factory.CreateAOEAsync(new AOEData(), Vector3.Zero, Quaternion.Identity, _ => Assert.Fail());
    }

    [Fact]
    public void Marks_come_hidden_and_one_more_is_made_when_all_are_taken()
    {
        using var host = new TestHost();
        var factory = new TargetFactory(AimMarkers.All);
        List<BaseAreaTarget> marks = [];
        for (var i = 0; i < 31; i++)
            factory.CreateAreaTargetAsync(new Vector3(i, 0, 0), Quaternion.Identity, marks.Add, AimMarkers.Area);
        factory.CreateAreaTargetAsync(Vector3.Zero, Quaternion.Identity, marks.Add, AimMarkers.Line);
        factory.CreateAreaTargetAsync(Vector3.Zero, Quaternion.Identity, marks.Add, -1);
        // The calls for a line and for -1 add nothing to the list: the count stays at 31, and the
        // last mark is the one placed at x = 30.
        Assert.Equal(31, marks.Distinct().Count());
        Assert.DoesNotContain(marks, mark => mark.Object.ActiveInScene);

        var last = marks[^1];
        (last.Range, last.Angle, last.Progress) = (3, 90, 0.5f);
        last.Show();
        host.Step(2);
        // The visible radius is the range scaled by the progress: 3 * 0.5 = 1.5.
        Assert.Equal((30, 1.5f), (last.Object.Position.X, last.Object.Get<FieldOfView>()!.ViewRadius));
        // Progress and radius have to be cleared here, or the next user of the mark would start
        // with a half-filled shape.
        last.ReturnToPool!();
        Assert.False(last.IsShowed);
        Assert.Equal((0, 0), (last.Progress, last.Object.Get<FieldOfView>()!.ViewRadius));
    }

    /// <summary>Two blows cross. Who stands in a crowd sees where the next ones will fall as one shape, and never a knot of lines.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(0.5f, false)]
    public void Blows_that_fall_together_are_marked_by_one_outline(float later, bool isOne)
    {
        using var host = new TestHost();
        var factory = new TargetFactory(AimMarkers.All);
        // Two circles of radius 1 round x = 0 and x = 1, so the rim of each runs through the
        // centre of the other.
        var (first, second) = (Mark(0, 1), Mark(1, 1 + later));
        host.Step(2);

        // The outer rims at -1 and 2 lie in no other circle and keep their full strength. The
        // first one's rim at 1 vanishes inside the second if both fall together, but stays if the
        // second falls 0.5 later. The second one's rim at 0 is faint in both cases.
        Assert.Equal((1, 1), (Edge(first, -1), Edge(second, 2)));
        Assert.Equal(isOne ? 0 : 1, Edge(first, 1));
        Assert.InRange(Edge(second, 0), 0, 0.4f);

        // The point is one of the world and not relative to the mark: the right rim of the second
        // circle is found at 2, not at 1.
        static float Edge(BaseAreaTarget mark, float x) => mark.Object.GetBelow<GroundMark>().First().Strength!(Vector3.UnitX * x);

        BaseAreaTarget Mark(float x, float remaining)
        {
            // The callback has to run before the factory call returns, since the lines after it
            // use what it stored.
            BaseAreaTarget made = null!;
            factory.CreateAreaTargetAsync(Vector3.UnitX * x, Quaternion.Identity, mark => made = mark, AimMarkers.Circle);
            (made.Range, made.Angle, made.Remaining) = (1, 360, remaining);
            made.Show();
            return made;
        }
    }

    [Fact]
    public void A_flash_goes_by_itself_and_comes_again()
    {
        using var host = new TestHost();
        var factory = new VFXFactory(VisualEffects.All);
        List<BaseVFXController> seen = [];
        for (var i = 0; i < 4; i++)
        {
            factory.CreateAsync(1, Vector3.Zero, Quaternion.Identity, effect =>
            {
                effect.Show();
                effect.Play();
                seen.Add(effect);
            });
            host.Step(20);
        }

        // Two controllers serve four flashes, so a finished one is taken up again. After the last
        // flash 50 steps pass, enough for it to end without a call to Hide.
        Assert.Equal(2, seen.Distinct().Count());
        host.Step(30);
        Assert.Empty(World.All<BaseVFXController>());
    }

    [Fact]
    public void An_effect_in_several_steps_shows_each_at_its_time_and_every_time()
    {
        using var host = new TestHost();
        var lit = 0;
        var steps = new Timeline { Effects = { new CallEffect { Call = () => lit++ }, new CallEffect { At = 0.2f, Call = () => lit++ } } };
        var effect = new PlayableVFXController { _director = steps, _lifetime = 0.5f };
        World.Add(new SceneObject { Components = { steps, effect } });
        // The counter holds the calls of earlier rounds, 0 and then 2. Five steps reach only the
        // first call, fifteen get past 0.2 seconds to the second. The second round shows that the
        // timeline starts over.
        for (var played = 0; played < 4; played += 2)
        {
            effect.Show();
            effect.Play();
            host.Step(5);
            Assert.Equal(played + 1, lit);
            host.Step(10);
            Assert.Equal(played + 2, lit);
            effect.Hide();
        }
    }

    [Fact]
    public void Everything_the_design_sheets_shoot_has_a_body_and_leaves_its_effects()
    {
        using var host = new TestHost();
        var projectiles = Account.Design.Projectiles.Values;
        // An empty table would let the loop pass without checking anything.
        Assert.NotEmpty(projectiles);
        foreach (var data in projectiles)
        {
            Assert.NotNull(Shots.All.Get(data.ProjectileGraphicsID)?.Sample.Get<Collider>());
            Assert.NotNull(HitEffects.All.Get(data.HitEffectID)?.Sample.Get<BaseHitEffect>());
            // An area effect is asked for only where the projectile has one, and a negative mark
            // ID means that it needs no mark.
            Assert.True(!data.AOE || AreaEffects.All.Get(data.AOEEffectID)?.Sample.Get<BaseAOE>() is not null);
            Assert.True(data.TargetAreaGraphicsID < 0 || AimMarkers.All.Get(data.TargetAreaGraphicsID) is not null);
        }
    }
}
