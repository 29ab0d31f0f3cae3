using System.Numerics;

namespace Quendal.Engine;

/// <summary>A simulated mouse. Each step takes a frame, as it would for a player.</summary>
public sealed partial class TestHost
{
    private static DeviceControl MouseButton => Devices.Find("<Mouse>/leftButton")!;

    /// <summary>Presses and releases in the middle of a node; whatever lies in front there takes the click.</summary>
    public void Click(Node node)
    {
        Point(node);
        Click();
    }

    /// <summary>Presses and releases where the mouse is.</summary>
    public void Click()
    {
        MouseButton.IsPressed = true;
        Step();
        MouseButton.IsPressed = false;
        Step();
    }

    /// <summary>The node of a control: <c>host.Click(playButton)</c>.</summary>
    public void Click(Component control) => Click((Node)control.Object);

    /// <summary>Takes hold of a node's middle and lets go that many canvas units further.</summary>
    public void Drag(Node node, Vector2 by, int frames = 5)
    {
        Point(node);
        MouseButton.IsPressed = true;
        Step();
        var start = Devices.MousePosition;
        for (var i = 1; i <= frames; i++)
        {
            Devices.MousePosition = start + by * Screen.Unit * i / frames;
            Step();
        }
        MouseButton.IsPressed = false;
        Step();
    }

    /// <summary>Holds the button down over a place of the window, in shares of its size from its lower left corner; null lets go.</summary>
    public void HoldMouse(Vector2? place)
    {
        MouseButton.IsPressed = place is not null;
        Devices.MousePosition = place * Screen.Size ?? Devices.MousePosition;
    }

    /// <summary>Turns the wheel over a node, away from the player positive.</summary>
    public void Scroll(Node node, float notches)
    {
        Point(node);
        Devices.Wheel = notches;
        Step();
        Devices.Wheel = 0;
    }

    public void Type(string text)
    {
        Devices.Typed = text;
        Step();
        Devices.Typed = "";
    }

    /// <summary>Moves the mouse there; the next frame sees it.</summary>
    public void Point(Node node)
    {
        if (!node.ActiveInScene)
            throw new InvalidOperationException($"{node.Path} is not on the screen");
        Devices.MousePosition = node.Corners.Center;
    }
}
