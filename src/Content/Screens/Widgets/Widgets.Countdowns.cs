using Quendal.UI;

namespace Quendal.Content;

internal static partial class Widgets
{
    /// <summary>The time left on a chip with a clock.</summary>
    /// <param name="controller">A plain <see cref="BaseCountdownController"/> that its owner sets, or one that follows a service.</param>
    /// <param name="key">The key of a text with the parameter "countdown".</param>
    public static Widget<T, TextNode> Countdown<T>(T controller, string key = "{countdown}", float height = 48) where T : BaseCountdownController
    {
        var chip = Kit.Countdown("", height);
        var text = chip.Label.Localized(key);
        // a time that is over already is never written
        text._params.Add(new() { ID = "countdown", Value = "0s" });
        return new("Countdown", controller, chip, new CountdownView { _countdown = text });
    }
}
