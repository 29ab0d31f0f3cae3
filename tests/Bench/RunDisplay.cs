using System.Diagnostics;
using Quendal.Content;
using Quendal.Engine.Desktop;
using Raylib_cs;

namespace Bench;

/// <summary>Drawing the whole heads-up display of a run. Needs a display.</summary>
internal sealed class RunDisplay : Bench
{
    public override string Name => "display";

    public override void Run()
    {
        using var game = DesktopGame.Open("Quendal", 1280, 720, GraphicsSettings.Low);
        if (game == null)
            return;
        Scenes.Define("Run", 1, () => [Display()]);
        Scenes.Load("Run");
        game.Step(draw: false);
        game.Step(draw: false);
        var start = Stopwatch.GetTimestamp();
        game.Interface.Draw(1280, 720);
        Print("Painting all its letters and panels, the first time", $"{Stopwatch.GetElapsedTime(start).TotalMilliseconds:N0} ms");
        Screen.Size = new Vector2(1400, 790);
        Canvas.Arrange();
        start = Stopwatch.GetTimestamp();
        game.Interface.Draw(1280, 720);
        Print("The same for a window of another size", $"{Stopwatch.GetElapsedTime(start).TotalMilliseconds:N0} ms");
        game.Step(draw: false);

        var (calls, quads) = game.Interface.Count;
        Print("Heads-up display, calls and quads", $"{calls}, {quads}");
        Print("Putting it together and handing it over", $"{Best(Draw):N0} us");
        Print("With the wait until it is on the screen", $"{Best(Show, 60):N0} us");
        Print("A frame without it", $"{Best(Clear, 60):N0} us");
        Print("Bytes allocated in a frame", $"{BytesPerRun(Draw)}");

        void Draw() => game.Interface.Draw(1280, 720);

        void Show()
        {
            Raylib.BeginDrawing();
            Draw();
            Raylib.EndDrawing();
        }

        static void Clear()
        {
            Raylib.BeginDrawing();
            Raylib.EndDrawing();
        }
    }

    /// <summary>As much as a run shows at once.</summary>
    private static Node Display()
    {
        var health = Kit.HealthBar(value: 0.77f).At(Anchor.TopLeft, 154, -40);
        health.Label.Text = "1 284 / 1 660";
        return new Node
        {
            Components = { new Canvas() },
            Children =
            {
                Kit.EdgeShades(),
                health,
                Kit.ArmourBar(value: 0.55f).At(Anchor.TopLeft, 160, -98),
                Kit.ExperienceBar(value: 0.62f).At(Anchor.TopLeft, 152, -134),
                Kit.Portrait(Icons.Hero).At(Anchor.TopLeft, 32, -32),
                Kit.CorruptionBar(value: 0.58f).At(Anchor.TopLeft, 32, -180),
                Kit.CurseSlot(Icons.Lightning).At(Anchor.TopLeft, 320, -170),
                Kit.CurseSlot(null).At(Anchor.TopLeft, 386, -170),
                Kit.IconButton(Icons.Pause, Tones.Neutral, side: 104).At(Anchor.TopRight, -32, -32),
                Kit.Counter(Icons.Coin, "3 418", Tones.Coins).At(Anchor.TopRight, -152, -34),
                Kit.Counter(Icons.Skull, "86").At(Anchor.TopRight, -152, -88),
                Kit.RoomTrack(4, 8).At(Anchor.Top, 0, -32),
                Kit.Ability(Icons.Volley, ("#3fd8c4", "#12717c"), "Q").At(Anchor.BottomRight, -38, 38),
                Kit.Ability(Icons.Dash, ("#8fb2ff", "#4354b8"), "E", 86).At(Anchor.BottomRight, -278, 30),
            },
        };
    }
}
