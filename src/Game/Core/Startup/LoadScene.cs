using System.Collections;

namespace Quendal.Core;

/// <summary>
/// Leads to another scene, behind a fade if one is bound. The scene changes when the frame ends: what follows the call still runs in the old one.
/// </summary>
internal sealed class LoadScene : Component
{
    internal bool _loadOnStart;

    /// <summary>The old scene goes on while the new one loads.</summary>
    internal bool _async;

    public string Level { get; set; } = "";

    /// <summary>Covers the screen within a second of real time.</summary>
    public Action? FadeIn { get; set; }

    public void Load()
    {
        if (FadeIn is null)
            Load(Level);
        else
            Run(FadeAndLoad());
    }

    public void Load(string scene)
    {
        if (_async)
            Scenes.LoadInBackground(scene);
        else
            Scenes.Load(scene);
    }

    protected override void WhenStarted()
    {
        if (_loadOnStart)
            Load();
    }

    private IEnumerator FadeAndLoad()
    {
        FadeIn?.Invoke();
        yield return After.RealSeconds(1);
        Load(Level);
    }
}
