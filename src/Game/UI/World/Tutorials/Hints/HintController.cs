using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The one hint that a run shows at a time.</summary>
internal sealed class HintController : BaseHintController
{
    /// <summary>The key of a text; empty for none.</summary>
    public ObservableProperty<string> Aside { get; } = new() { Value = "" };

    public ObservableProperty<HintKeys> Keys { get; } = new();

    /// <summary>The key of what it says to whoever has the mouse in hand; empty for the same text.</summary>
    public string TextForMouse { get; private set; } = "";

    public float Delay { get; private set; }

    public bool WaitsForWindows { get; private set; }

    public override void SetHint(HintData hint)
    {
        base.SetHint(hint);
        (Aside.Value, Keys.Value, Delay, WaitsForWindows) = (hint.Aside, hint.Keys, hint.Delay, hint.WaitsForWindows);
        TextForMouse = hint.TextForMouse;
    }
}
