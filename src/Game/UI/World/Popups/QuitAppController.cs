using Quendal.Core;

namespace Quendal.UI;

/// <summary>The two answers to the question whether the player wants to go.</summary>
internal sealed class QuitAppController : BaseController
{
    public static void Quit() => Host.Quit();

    public void Close() => CloseWindow();
}
