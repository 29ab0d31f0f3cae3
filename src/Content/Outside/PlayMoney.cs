using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>What the simulated store takes, in the player's language.</summary>
internal static class PlayMoney
{
    public static string WritePrice(int sum) => sum == 0 ? Localization.Get("ui/free") : Write(sum);

    public static string Write(int sum) => BonusText.Fill("ui/tin", TextFormat.Amount(sum));

    /// <summary>Fills "{credit}" with what is left and "{monthly}" with what each month adds.</summary>
    public static string TellCredit(string text, StoreCredit credit) =>
        text.Replace("{credit}", Write(credit.Left)).Replace("{monthly}", Write(StoreCredit.Monthly));
}
