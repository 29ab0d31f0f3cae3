using Quendal.Core;
using Quendal.Data;

namespace Quendal.Content;

/// <summary>Where the program begins. It brings the application object, which stays.</summary>
internal static class TermsScene
{
    public static IEnumerable<SceneObject> Build()
    {
        var loader = new LoadScene { Level = GameScenes.Loader };
        return
        [
            ApplicationObject.Build(),
            new SceneObject { Name = "Terms", Components = { loader, new TermsController { _tosAccepted = loader.Load } } },
            SceneParts.Screens(SceneParts.Splash()),
        ];
    }
}
