using System.Collections;
using Quendal.Core;

namespace Game.Tests.Core;

/// <summary>The smallest scene that starts up as every scene of the game does.</summary>
internal static class Stage
{
    public static Workflow Open(TestHost host, IEnumerable<SceneObject> screens, params BaseWorkflowComponent[] models)
    {
        var workflow = new Workflow
        {
            _automaticStart = true,
            _mergeAppDIContainer = true,
            _modelsComponents = [new PrepareWindowManager(), .. models],
            _controllersComponents = [new PrepareAllControllers()],
            _viewsComponents = [new PrepareAllViews()],
            _showViewsComponents = [new ShowAllViews(), new WindowManagerFocusHandler()],
        };
        Scenes.Define("Stage", 9, () =>
        [
            new SceneObject { Name = "Workflow", Components = { workflow, workflow.Steps, new FocusManager { _useInternalFocusCloser = false } } },
            new Node { Name = "Canvas", Components = { new Canvas() }, Children = { screens } },
        ]);
        host.Load("Stage");
        host.Step();
        return workflow;
    }

    /// <summary>A window whose only view is <paramref name="content"/>, closed at first.</summary>
    public static Node Window(string id, BaseView content, BaseWindowViewTransition? close = null) => new()
    {
        Name = id,
        Components = { new WindowView { _id = id, Views = [content], _closeTransition = close }, content },
        Children = { new Node { Name = "Content", Active = false } },
    };
}

/// <summary>A step made of a call and, if need be, frames to wait.</summary>
internal sealed class Step(Action<DIContainer> run, int frames = 0) : BaseWorkflowComponent
{
    public override IEnumerator IE_Execute()
    {
        for (var i = 0; i < frames; i++)
            yield return null;
        run(Workflow.DIContainer);
    }
}

/// <summary>A view that only remembers what happened to it.</summary>
internal sealed class Page : BaseView
{
    public List<string> Happened { get; } = [];

    protected override void Initialize() => Happened.Add("initialised");

    protected override void Deinitialize() => Happened.Add("ended");

    protected override void Showed()
    {
        base.Showed();
        Happened.Add("shown");
    }

    protected override void Hiden() => Happened.Add("hidden");
}
