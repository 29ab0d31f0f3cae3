/*
 * Registers the two sound players found in the world, keeping entries that still exist;
 * PlayUISound and PlayAmbientMusic fetch theirs from this container.
 */
using System.Collections;
using Quendal.Data;

namespace Quendal.Core;

/// <summary>Makes the interface's sound player and the music player known to everyone.</summary>
internal sealed class PrepareAudioControllers : BaseWorkflowComponent
{
    internal string _path = "/Application/UI Sound";

    public override IEnumerator IE_Execute()
    {
        var services = Workflow.DIContainer;
        // If the path leads to no SoundController, nothing is registered and the workflow simply
        // goes on.
        if (!services.Get<SoundController>(DIConstants.UI).Exists() && World.ByPath(_path)?.Get<SoundController>() is { } sounds)
            services.Set<SoundController>(sounds, DIConstants.UI, copyToApplicationContainer: true);
        if (!services.Get<AmbientMusicPlayer>().Exists() && World.First<AmbientMusicPlayer>() is { } music)
            services.Set(music, copyToApplicationContainer: true);
        yield break;
    }
}
