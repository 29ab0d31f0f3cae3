/*
 * Keeps the parts of a hint that its views bind to, copied from HintData by SetHint.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

internal abstract class BaseHintController : BaseController
{
    public ObservableProperty<Sprite?> Icon { get; } = new();

    /// <summary>The key of a text.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    /// <summary>The key of a text.</summary>
    public ObservableProperty<string> Text { get; } = new() { Value = "" };

    /// <summary>
    /// Not observable: views read it once they are showed, so SetHint has to run before Show.
    /// </summary>
    public float Duration { get; private set; }

    public virtual void SetHint(HintData hint) => (Icon.Value, Title.Value, Text.Value, Duration) = (hint.Icon, hint.Title, hint.Text, hint.Duration);
}
