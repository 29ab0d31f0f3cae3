/*
 * Measures what a crowded interface costs at rest, in motion, when collected for drawing and when
 * a window opens. Run builds one canvas with ten panels of 150 entries and 60 numbers, and takes
 * the measurements on it one after the other. The local Frame is a bare step, while Fight first
 * changes the numbers and the timer.
 */
using System.Numerics;

namespace Bench;

/// <summary>A busy run screen: panels and bars at rest, damage numbers that fly, and a timer that ticks.</summary>
internal sealed class Interface : Bench
{
    private static readonly Font Font = new("bold", 29);

    public override string Name => "interface";

    public override void Run()
    {
        using var host = new TestHost();
        var canvas = World.Add(new Node { Components = { new Canvas() }, Children = { Enumerable.Range(0, 10).Select(Panel) } });
        var numbers = Enumerable.Range(0, 60).Select(Number).ToArray();
        canvas.Children.Add(numbers);
        // One of the labels already on the canvas serves as the timer.
        var timer = (Label)canvas.GetBelow<Label>().First();
        string[] times = ["9:59", "9:58"];
        var i = 0;

        // One step ahead of the measurements keeps the first arranging of the canvas out of them.
        host.Step();
        Print("Graphics on the screen", $"{CanvasView.Collect().Length}");
        Print("A frame in which nothing moves", Best(() => Frame()));
        Print("60 numbers fly and a timer ticks", Best(Fight));
        Print("Bytes allocated in it", $"{BytesPerRun(Fight)}");
        Print("Going through all that is drawn", Best(() => CanvasView.Collect()));
        Print("A window of 150 entries filled and arranged", Best(() =>
        {
            var panel = Panel(0);
            canvas.Children.Add(panel);
            // The rectangle is read before the panel is destroyed, so that its arranging falls
            // into the measured run.
            _ = panel.Rect;
            panel.Destroy();
            host.Step();
        }));

        void Frame() => host.Step();

        // Both changes differ from one call to the next, so no run finds the interface as it was:
        // call 150 moves the numbers to (50, 10), and the text swaps between two times.
        void Fight()
        {
            i++;
            foreach (var number in numbers)
                number.Offset = new Vector2(i % 100, i % 70);
            timer.Text = times[i % 2];
            Frame();
        }
    }

    private static void Print(string what, double microseconds) => Print(what, $"{microseconds:N1} us");

    private static Node Panel(int column) => new()
    {
        Anchor = Anchor.TopLeft,
        Offset = new Vector2(column * 190, 0),
        Components = { new Image(), new ColumnLayout { Gap = 2 } },
        Children = { Enumerable.Range(0, 150).Select(Entry) },
    };

    private static Node Entry(int index) => new()
    {
        Components = { new RowLayout { Gap = 4 }, new Button() },
        Children = { new Node { Size = new Vector2(6, 6), Components = { new Image() } }, new Label { Font = Font, Text = "Entry" } },
    };

    private static Node Number(int index) => new() { Anchor = Anchor.BottomLeft, Components = { new Label { Font = Font, Text = $"{index}" } } };
}
