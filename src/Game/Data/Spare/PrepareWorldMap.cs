using System.Collections;
using Quendal.Core;

namespace Quendal.Data;

/// <summary>Adds a scene that holds the map to the one that is starting. That scene must not bring a workflow of its own.</summary>
internal sealed class PrepareWorldMap : BaseWorkflowComponent
{
    internal required string _mapScene;

    public override IEnumerator IE_Execute()
    {
        yield return Scenes.LoadInBackground(_mapScene, add: true);

        // its components start in this frame
        yield return null;
    }
}
