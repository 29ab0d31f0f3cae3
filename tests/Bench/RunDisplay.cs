using Quendal.Engine.Desktop;
using Raylib_cs;
using Tour;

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
        Scenes.Define("Run", 1, () => [RunScreen.Build()]);
        Scenes.Load("Run");
        game.Step();
        game.Step();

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
}
