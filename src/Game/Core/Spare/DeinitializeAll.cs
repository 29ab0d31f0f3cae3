namespace Quendal.Core;

/// <summary>Takes down every controller or view of the scene when it is destroyed itself, also those that no locator knows.</summary>
internal abstract class DeinitializeAll<T> : Component where T : class, IScreenPart
{
    protected override void WhenDestroyed() => SceneScreens.All<T>().ForEach(part => part.TryDeinitialize());
}

[ExecutionOrder(-150)]
internal sealed class DeinitializeAllControllers : DeinitializeAll<BaseController>;

[ExecutionOrder(-150)]
internal sealed class DeinitializeAllViews : DeinitializeAll<BaseView>;
