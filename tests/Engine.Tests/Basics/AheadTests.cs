/*
 * Covers work done before it is needed: a value computed ahead, and objects built ahead from a
 * template.
 */
namespace Engine.Tests;

public class AheadTests
{
    [Fact]
    public void A_head_start_is_handed_out_once_and_its_failure_reaches_whoever_takes_it()
    {
        var calls = 0;
        // The third call throws, so the counter shows which call each result came from.
        var work = new HeadStart<int>(() => ++calls == 3 ? throw new FormatException() : calls);

        work.Begin();
        // The first take gets the begun result, 1; the second finds none and computes 2 itself.
        Assert.Equal((1, 2), (work.Take(), work.Take()));

        work.Begin();
        Assert.Throws<FormatException>(() => work.Take());
        Assert.Equal(4, work.Take());
    }

    [Fact]
    public void What_is_built_ahead_sleeps_until_it_is_made_and_does_not_outlive_its_scene()
    {
        using var host = new TestHost();
        List<string> log = [];
        var template = new Template("Rat", () => new SceneObject { Components = { new Witness("rat", log) } });
        Scenes.Define("Next", 1, () => []);

        var (first, second) = (template.BuildAhead(most: 2), template.BuildAhead(most: 2));
        // Two are waiting already, which is the limit given, so nothing is built.
        Assert.Null(template.BuildAhead(most: 2));
        host.Step();
        Assert.Empty(log);

        // The one built last is handed out first, and only now does its component wake.
        Assert.Same(second, template.Create());
        Assert.Equal(["rat created", "rat active"], log);

        host.Load("Next");
        Assert.NotSame(first, template.Create());
    }
}
