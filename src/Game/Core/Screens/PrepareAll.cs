using System.Collections;

namespace Quendal.Core;

/// <summary>Registers every part of its kind in the scene, then initialises them all.</summary>
internal abstract class PrepareAll<T> : BaseWorkflowComponent where T : class, IScreenPart
{
    public override IEnumerator IE_Execute()
    {
        var parts = SceneScreens.All<T>();
        parts.ForEach(part => part.RegisterToLocator());
        parts.ForEach(part => part.Preinitialize());
        yield break;
    }
}

internal sealed class PrepareAllControllers : PrepareAll<BaseController>;

internal sealed class PrepareAllViews : PrepareAll<BaseView>;
