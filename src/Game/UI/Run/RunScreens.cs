using Quendal.Core;

namespace Quendal.UI;

/// <summary>The displays of the run, for rules that report to them. They come after the hero and may be missing: look each up when it is needed.</summary>
internal static class RunScreens
{
    public static T? Get<T>(string id = "") where T : class => Workflow.IsCreated ? Workflow.Instance.ControllerLocator.Get<T>(id) : null;
}
