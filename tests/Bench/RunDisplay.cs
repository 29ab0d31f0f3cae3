/*
 * Starts a small scene with a camera, the workflow and the display, waits until the workflow is
 * done, and then times the drawing of the interface. First come the one-off costs of a first
 * painting and of a new layout, then the repeated cost of a quiet display, and last that of one
 * with a crowd of creatures. The order matters, since a first painting can be measured only once.
 * Without a window it returns and prints nothing.
 */
using System.Diagnostics;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Engine.Desktop;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;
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
        // The scene must be defined before it is loaded by name, and its workflow is what the loop
        // below waits for.
        Scenes.Define("Run", 1, () => [new SceneObject { Components = { new Camera() } }, Start(), Hud.Build()]);
        Scenes.Load("Run");
        while (Workflow.Instance.State != WorkflowState.Done)
            game.Step(draw: false);
        // Still undrawn, so that the first painting falls within the timed call below.
        game.Step(draw: false);
        var start = Stopwatch.GetTimestamp();
        game.Interface.Draw(1280, 720);
        Print("Painting all its letters and panels, the first time", $"{Stopwatch.GetElapsedTime(start).TotalMilliseconds:N0} ms");
        Screen.Size = new Vector2(1400, 790);
        // The layout follows the new size here, before the clock starts, so the figure holds the
        // drawing alone.
        Canvas.Arrange();
        start = Stopwatch.GetTimestamp();
        game.Interface.Draw(1280, 720);
        Print("The same for a window of another size", $"{Stopwatch.GetElapsedTime(start).TotalMilliseconds:N0} ms");
        game.Step(draw: false);

        // The counts belong to the latest drawing, which is why they are read again after the
        // crowd has been drawn.
        var (calls, quads) = game.Interface.Count;
        Print("Heads-up display, calls and quads", $"{calls}, {quads}");
        Print("Putting it together and handing it over", $"{Best(Draw):N0} us");
        // Begin and end of a frame are timed with the display here and without it in the next
        // figure. The difference between the two is what the display adds to a whole frame.
        Print("With the wait until it is on the screen", $"{Best(Show, 60):N0} us");
        Print("A frame without it", $"{Best(Clear, 60):N0} us");
        Print("Bytes allocated in a frame", $"{BytesPerRun(Draw)}");

        var clock = Clock.Source;
        // A fixed frame of 1/60 s makes the crowd's rhythm independent of how fast the machine
        // runs. The former clock is put back at the end.
        Clock.Source = new TestClock(DateTime.UnixEpoch) { Length = TimeSpan.FromSeconds(1 / 60.0) };
        var fight = Crowd(game);
        Print("A frame of its rules with a crowd of 80", $"{Best(fight, 300, 300):N0} us");
        Print("Bytes allocated in it", $"{BytesPerRun(fight)}");
        // Measured anew with the crowd's bars and numbers in place, to be held against the same
        // figure for the quiet display above.
        Print("Putting it together and handing it over", $"{Best(Draw):N0} us");
        (calls, quads) = game.Interface.Count;
        Print("Calls and quads with the crowd", $"{calls}, {quads}");
        Clock.Source = clock;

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

    private static SceneObject Start()
    {
        var workflow = new Workflow
        {
            _automaticStart = true,
            _modelsComponents =
            [
                new PrepareWindowManager(),
                new PrepareGameDesignDatabase(),
                new PrepareProductService(),
                new PrepareItemService { _bonusStorage = BonusTable.Bonuses },
            ],
            _controllersComponents = [new PrepareAllControllers()],
            _viewsComponents = [new PrepareAllViews()],
            _showViewsComponents = [new ShowAllViews()],
        };
        return SceneParts.Start(workflow);
    }

    /// <summary>Eighty creatures with their bars, each struck four times a second.</summary>
    private static Action Crowd(DesktopGame game)
    {
        var (bars, numbers) = (Workflow.Instance.ControllerLocator.Get<HPBarsManager>()!, Workflow.Instance.ControllerLocator.Get<InjuriesController>()!);
        // Ten columns and eight rows around the middle: creature 0 stands at (-4.5, -3.5) and
        // creature 79 at (4.5, 3.5). The row relies on integer division.
        var creatures = Enumerable.Range(0, 80).Select(i => World.Add(new SceneObject { Position = new Vector3(i % 10 - 4.5f, i / 10 - 3.5f, 12) })).ToArray();
        var shown = Array.ConvertAll(creatures, creature => bars.InstantiateHPBar(Hud.CreatureBar, creature));
        var frame = 0;
        return () =>
        {
            frame++;
            // Every creature has its turn once in 15 frames, a quarter of a second at 60 frames,
            // so the work is spread evenly. Frame 1 strikes 1, 16, 31, 46, 61 and 76; frame 5
            // strikes only five, as 80 is past the end.
            for (var i = frame % 15; i < creatures.Length; i += 15)
            {
                // The fill runs from 0 to 8/9 and differs at each strike, so a bar has something
                // new to show. Creature 0 gets 6/9 in frame 15, 3/9 in frame 30 and 0 in frame 45.
                shown[i].SetProgress(BarType.Heath, (frame + i) % 9 / 9f, instant: false);
                numbers.Show(creatures[i], 10 + i % 7, DamageType.Fire, InjuryType.Damage);
            }

            game.Step(draw: false);
        };
    }
}
