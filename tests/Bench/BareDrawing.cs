using Playing;
using Quendal.Data;
using Quendal.Engine.Desktop;
using Raylib_cs;

namespace Bench;

/// <summary>A real fight, halted, against its meshes out of a bare loop. The window is so small that hardly any pixels are left to pay for.</summary>
internal sealed class BareDrawing() : RealGame(Past.Beginner)
{
    private const int WarmUp = 2, Frames = 8, Rounds = 400;

    public override string Name => "drawing";

    protected override void Measure()
    {
        using var budget = new Budget("drawing, more than a bare loop", 1, "ms");
        Enter(new Outing(4, GameDifficulty.Hard, Hero: 2, Room: 6));
        Wait(3);
        Clock.Scale = 0;
        Raylib.SetWindowMinSize(1, 1);
        Raylib.SetWindowSize(64, 36);

        using var shader = new SceneShader(GraphicsSettings.Low.Taps);
        using var shadows = new ShadowMap(GraphicsSettings.Low);
        var loop = BareLoop(shader, shadows);

        // in many short turns, so that each gets its share of the machine's quiet moments
        var (whole, rules, bare) = (double.MaxValue, double.MaxValue, double.MaxValue);
        for (var round = 0; round < Rounds; round++)
        {
            whole = Math.Min(whole, Best(() => Game.Step(), Frames, WarmUp) / 1000);
            rules = Math.Min(rules, Best(() => Game.Step(draw: false), Frames, WarmUp) / 1000);
            bare = Math.Min(bare, Best(loop, Frames, WarmUp) / 1000);
        }
        budget.Add("a fight in the mine", whole - rules - bare, $"{whole - rules:N2} ms with effects and display against {bare:N2}");
    }

    /// <summary>Nothing but the drawing calls: every mesh where it stands now, one after the other.</summary>
    private static Action BareLoop(SceneShader shader, ShadowMap shadows)
    {
        var (lights, rows) = (new PointLights(), new PartRows());
        List<DrawItem> items = [];
        for (var i = 0; i < Stage.Bodies.Count; i++)
            if (Stage.Bodies[i].Item is { OnlyCastsShadow: false } item)
                items.Add(item);
        var lens = Camera.Main!.Lens;
        return () =>
        {
            Raylib.BeginDrawing();
            Rlgl.ClearScreenBuffers();
            Rlgl.EnableDepthTest();
            Faces.TowardsEye();
            shader.Begin(lens, Lighting.Current, ColourTable.Plain, lights, shadows, Vector4.One);
            foreach (var item in items)
            {
                if (!lens.Sees(item.Centre, item.Radius))
                    continue;
                shader.Paint(item);
                rows.Send(shader.Parts, item.Parts);
                LoadedMesh.Of(item.IsCoarse && item.Figure is { } figure ? figure.CrowdMesh : item.Mesh).Draw();
            }
            Rlgl.DisableVertexArray();
            Rlgl.DisableShader();
            Raylib.EndDrawing();
        };
    }
}
