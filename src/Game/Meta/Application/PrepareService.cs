using System.Collections;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>Makes a service that lives as long as the game runs. Later scenes find it and do not make it again.</summary>
internal abstract class PrepareService<T> : BaseWorkflowComponent where T : class
{
    protected DIContainer Services => Workflow.DIContainer;

    /// <summary>
    /// The loaded save; null for a player who has never saved, whose services begin with their defaults. Only for services that <see cref="SavedServices"/>
    /// lists: the progress of any other would be lost silently.
    /// </summary>
    protected SaveBinaryData? Saved => SavedServices.Hold(typeof(T))
        ? Services.Get<SaveBinaryData>()
        : throw new InvalidOperationException($"{typeof(T).Name} goes on from the save but is missing in {nameof(SavedServices)}");

    public sealed override IEnumerator IE_Execute()
    {
        if (Services.Get<T>() is null)
            Register(Create());
        EnterScene(Need<T>());
        yield break;
    }

    protected abstract T Create();

    /// <summary>Runs in every scene that has this step, also in the one that made the service.</summary>
    protected virtual void EnterScene(T service)
    {
    }

    /// <summary>
    /// Runs the action when the scene is complete, ahead of the scene's own listeners: the loader's listener switches saving on, and a save must not meet a
    /// service that has not read its record yet.
    /// </summary>
    protected void WhenAllServicesExist(Action action) => Workflow.OnLoaded = action + Workflow.OnLoaded;

    protected void Register<TService>(TService service, string id = "") => Services.Set<TService>(service, id, copyToApplicationContainer: true);

    /// <summary>A service that an earlier step makes.</summary>
    protected TService Need<TService>(string id = "") where TService : class =>
        Services.Get<TService>(id) ?? throw new InvalidOperationException($"{GetType().Name} has to come after the step that makes {typeof(TService).Name}");
}
