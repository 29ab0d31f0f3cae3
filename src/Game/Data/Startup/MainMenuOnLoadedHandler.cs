/*
 * Starts the ambient music and opens the cover half a second later.
 */
using System.Collections;
using Quendal.Core;

namespace Quendal.Data;

/// <summary>Brings the main menu to life once it has loaded.</summary>
internal sealed class MainMenuOnLoadedHandler : BaseController
{
    internal required PlayAmbientMusic _playAmbientMusic;
    internal required Cover _fader;

    public void Handle() => Run(IE_Handle());

    /// <summary>
    /// Ends a wait that is still running, so that the cover is not opened after this controller is
    /// done.
    /// </summary>
    protected override void Deinitialize() => StopRoutines();

    private IEnumerator IE_Handle()
    {
        _playAmbientMusic.Play();
        yield return After.Seconds(0.5f);
        _fader.Open();
    }
}
