/*
 * Lets a Monkey press its way through the game, and then proves that it stops when something is
 * wrong. Faults pairs the beginning of the message expected from the monkey with an action that
 * causes it, and Findings hands those keys to the theory, so a new entry becomes a new test case.
 * The action is planted from the monkey's own frame callback, once the town is reached.
 */
using System.Collections;
using Playing;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>A short monkey, and proof that he notices what he is there for. The long ones: <c>dotnet run --project tests/Playing -- monkey</c>.</summary>
public class MonkeyTests
{
    private const int FirstStart = 6, Veteran = 2;

    /// <summary>
    /// A key is compared with the start of the exception's message, so the two have to be changed
    /// together.
    /// </summary>
    private static readonly Dictionary<string, Action> Faults = new()
    {
        ["Logged as an error"] = () => Log.Error("planted"),
        ["Below 0"] = () => Session.Get<ProductService>().RemoveProduct(ProductID.Coins, 1_000_000),
        ["Goods from nowhere"] = () => Session.Get<ProductService>().AddProduct(ProductID.Gems, 7),
        ["Saved without price or mark"] = () =>
        {
            // A first save without the gems, then one with them a frame later, so that they appear
            // between two saves.
            SaveSystem.Save();
            Workflow.Instance.Run(GrantUnmarked());
        },
        ["Shown but not given"] = () => Workflow.Instance.ControllerLocator.Get<RewardsController>()!.Show([new(ProductID.Gems, 7)]),
        ["Opened twice"] = () =>
        {
            Session.Get<WindowManager>().OpenWithouthCloseFocussed(Windows.Credits);
            Session.Get<WindowManager>().OpenWithouthCloseFocussed(Windows.Credits);
        },
        ["Nonsense"] = () => World.All<Label>().ForEach(label => label.Text = "-1:-30"),
        ["Dead end: nobody sees"] = () =>
        {
            Session.Get<WindowManager>().OpenWithouthCloseFocussed(Windows.Credits);
            Session.Get<WindowManager>().FocusedWindow!.HideViews();
            Input.Block(InputScope.All);
        },
        ["Dead end: curtain closed"] = () => World.First<ScreenFader>()!.Close(),
        ["Dead end: curtain open, input blocked"] = () => Input.Block(InputScope.All),
    };

    [Theory]
    [InlineData(FirstStart)]
    [InlineData(Veteran)]
    public void Whatever_is_pressed_the_game_goes_on_and_its_books_are_right(int seed)
    {
        var reach = new Reach();
        using var monkey = new Monkey(seed, reach);
        monkey.Play(spells: 1);
        Assert.NotEmpty(reach.Reached);
    }

    [Theory]
    [MemberData(nameof(Findings))]
    public void He_notices_a_planted_fault(string finding)
    {
        var fault = Faults[finding];
        // With no moves of its own, the monkey cannot bring about a different finding first.
        using var monkey = new Monkey(Veteran, new Reach()) { MovesASpell = 0, EachFrame = PlantOnce };
        Assert.StartsWith(finding, Assert.Throws<InvalidOperationException>(() => monkey.Play(spells: 1)).Message);

        void PlantOnce()
        {
            if (!Session.IsInTown)
                return;
            fault?.Invoke();
            // Cleared after the first use; later frames find null and plant nothing.
            fault = null;
        }
    }

    public static TheoryData<string> Findings() => [.. Faults.Keys];

    private static IEnumerator GrantUnmarked()
    {
        yield return null;
        Workflow.Instance.ControllerLocator.Get<RewardsController>()!.Grant([new(ProductID.Gems, 7)]);
        SaveSystem.Save();
    }
}
