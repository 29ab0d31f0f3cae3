using Quendal.Core;

namespace Quendal.Data;

/// <summary>
/// A save can read as whole and still hold what no service can start from. So it is on trial until the scene behind the loader has started; when a step
/// fails before that, the game reloads without it. Outlives those reloads.
/// </summary>
internal sealed class SaveTrial : IStartWatcher
{
    private readonly List<byte[]> _refused = [];

    public IReadOnlyList<byte[]> Refused => _refused;

    public void Started(Workflow workflow)
    {
        if (IsLoader(workflow) || OnTrial(workflow) is not { } storage)
            return;
        _refused.Clear();
        storage.Accept();
    }

    public bool TryAgain(Workflow workflow)
    {
        if (OnTrial(workflow)?.CurrentData is not { } suspect)
            return false;
        _refused.Add(suspect);

        // a new game goes through the same loader, but not on to the same scene: if it starts, that does not prove the saves damaged
        if (!IsLoader(workflow) && new SaveGameStorage().LoadOnTrial(_refused) is null)
            return false;
        Log.Warning("The game does not start from this save and tries without it.");
        QuendalApp.ReloadApp();
        return true;
    }

    private static bool IsLoader(Workflow workflow) => workflow.Steps.OfType<LoaderNextSceneHandler>().Any();

    private static SaveGameStorage? OnTrial(Workflow workflow) => workflow.DIContainer.Get<SaveGameStorage>() is { IsOnTrial: true } storage ? storage : null;
}
