using Quendal.Core;

namespace Quendal.Content;

/// <summary>Says in the shop how much play money is left.</summary>
internal sealed class CreditLine : Component
{
    private int _left = -1;

    internal required LocalizeText Text { get; init; }

    internal required StoreCredit Credit { get; init; }

    /// <summary>Null for a store that takes real money.</summary>
    /// <param name="key">Of a text with "{credit}" and, if it likes, "{monthly}".</param>
    public static Node? Build(string key)
    {
        if (Outside.Store is not SimulatedStore { Credit: var credit })
            return null;
        var words = Kit.Words("", Fonts.Text, Tones.Quiet).Sized(0, 44);
        var text = words.Label.Localized(key);
        text.ValidateText = line => PlayMoney.TellCredit(line, credit);
        return words.With(new CreditLine { Text = text, Credit = credit });
    }

    protected override void EachFrame()
    {
        if (_left == Credit.Left)
            return;
        _left = Credit.Left;
        Text.Refresh();
    }
}
