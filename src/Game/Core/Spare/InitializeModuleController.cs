namespace Quendal.Core;

/// <summary>Sets up an entity that no other code looks after, with a copy of the scene's container.</summary>
internal sealed class InitializeModuleController : Component
{
    internal required ModulesController _controller;

    protected override void WhenCreated() => _controller.Initialize(new DIContainer(Workflow.Instance.DIContainer));

    protected override void WhenDestroyed() => _controller.Deinitialize();
}
