using System.Text.RegularExpressions;
using Playing;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests;

/// <summary>The real game from its first scene on, without a window, and what a player can do and see in any of its scenes.</summary>
public abstract class RealGame : IDisposable
{
    private protected RealGame(DateTime? utc = null) => Host = new TestHost(utc: utc);

    private protected TestHost Host { get; }

    private protected static WindowManager Manager => Get<WindowManager>();

    private protected static AdventureService Runs => Get<AdventureService>();

    /// <summary>The identifier of the focused window; null when none is open.</summary>
    private protected static string? Focused => Manager.FocusedWindow?.ID;

    public void Dispose() => Host.Dispose();

    private protected static T Get<T>(string id = "") where T : class => Workflow.Instance.DIContainer.Get<T>(id)!;

    /// <summary>A controller that the scene has one of.</summary>
    private protected static T Screen<T>(string id = "") where T : class => Workflow.Instance.ControllerLocator.Get<T>(id)!;

    private protected static int Count(int product) => Get<InventoryService>().Count(product);

    private protected static bool Shows(string text) => World.All<Label>().Any(label => label.Text == text);

    /// <summary>In real seconds.</summary>
    private protected void Wait(float seconds) => Host.Step((int)MathF.Round(seconds / 0.02f));

    /// <summary>Waits until the scene's curtain is open and buttons listen.</summary>
    private protected void WaitFor(string scene)
    {
        Host.Until(() => Scenes.Active == scene && Workflow.Instance.State == WorkflowState.Done && ScreenFader.LoadingDone, limit: 20);
        Host.Step(2);
    }

    /// <summary>Clicks the button in front that has this text key as its name or its words, and waits for what opens or closes.</summary>
    private protected void Click(string key) => Click(Hands.ButtonsFor(key).FirstOrDefault() ?? throw new InvalidOperationException($"No button {key}"));

    private protected void Click(Component control) => Click((Node)control.Object);

    private protected void Click(Node node)
    {
        Host.Until(() => !Input.PointerIsGuarded); // a player sees a window first
        Host.Click(node);
        Wait(0.3f);
    }

    /// <summary>The second click goes to the same place, whatever stands there by then.</summary>
    private protected void DoubleClick(string key)
    {
        Host.Click(Hands.ButtonsFor(key).First());
        Host.Click();
        Wait(0.3f);
    }

    /// <summary>Presses a key or a pad's button, by its path.</summary>
    private protected void Tap(string control)
    {
        Devices.Find(control)!.IsPressed = true;
        Host.Step();
        Devices.Find(control)!.IsPressed = false;
        Host.Step();
    }

    /// <summary>Rests the pointer on the node, and returns the words on the card that appears beside it.</summary>
    private protected List<string> ReadCard(Node node)
    {
        Host.Point(node);
        Wait(0.8f);
        var card = ((string[])["Gain card", "Item card"]).Select(World.ByName).Single(card => card is not null)!;
        return [.. card.GetBelow<Label>(inactiveToo: false).Select(label => Regex.Replace(label.Text, "<[^>]*>", ""))];
    }

    /// <summary>To a place near the window's lower left corner, where nothing is.</summary>
    private protected void MoveMouse(float x)
    {
        Devices.MousePosition = new Vector2(x, 40);
        Host.Step();
    }

    /// <summary>Leaves the rewards popup, which has to be in front, without watching it to its end.</summary>
    private protected void Accept()
    {
        Assert.Equal(MainMenuWindows.Rewards, Focused);
        Manager.Close(MainMenuWindows.Rewards);
        Wait(0.3f);
    }

    /// <summary>Escape, and the time that a window takes to close.</summary>
    private protected void Back()
    {
        Host.Press(Key.Escape);
        Wait(0.3f);
    }
}
