using Game.Tests.Core;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Game.Tests.Run;

/// <summary>The heads-up display as the game composes it, over an empty scene with a camera.</summary>
internal sealed class RunStage : IDisposable
{
    private readonly Node _hud;

    /// <param name="register">What the run would have put into the scene's container by then.</param>
    public RunStage(Action<DIContainer>? register = null)
    {
        _hud = Hud.Build();
        Stage.Open(Host, [_hud], new Step(scene =>
        {
            World.Add(new SceneObject { Position = new Vector3(0, 0, -10), Components = { new Camera(), new AppSettings() } });
            scene.Set(Data);
            var products = new ProductService([], []);
            scene.Set(products);
            var items = new ItemService(Data, new ItemFactory(Data), products);
            scene.Set(items);
            scene.Set(new EquipService([], items));
            register?.Invoke(scene);
        }));
    }

    public TestHost Host { get; } = new();

    public GameDesignDatabase Data { get; } = new();

    public static T Get<T>() where T : class => Workflow.Instance.ControllerLocator.Get<T>()!;

    public static SceneObject Anchor(float x = 0, float y = 0) => World.Add(new SceneObject { Position = new Vector3(x, y, 0) });

    /// <summary>The texts that are seen in a part of the display.</summary>
    public string[] Texts(string part) =>
        [.. Part(part).GetBelow<Label>(inactiveToo: false)
            .Where(label => label.Object.ActiveInScene && label.Enabled && label.Text != "")
            .Select(label => label.Text)];

    public Node Part(string name) => (Node)_hud.GetBelow<Component>(inactiveToo: true).First(component => component.Object.Name == name).Object;

    /// <summary>In frames of 0.02 s.</summary>
    public void Wait(float seconds) => Host.Step((int)MathF.Round(seconds / 0.02f));

    public void Dispose() => Host.Dispose();
}
