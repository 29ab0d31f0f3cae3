using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>The developers' announcement, in the player's language or else in English. Empty while there is none.</summary>
internal sealed class InfoBoardController : BaseController
{
    [Inject] internal QuendalRemoteConfig? _remoteConfig;

    public ObservableProperty<string> Text { get; } = new() { Value = "" };

    protected override void Initialize()
    {
        Listen((string _) => Refresh(), h => Localization.OnCurrentLanguageChanged += h, h => Localization.OnCurrentLanguageChanged -= h);
        if (_remoteConfig is { } remote)
            Listen(remote.Board, _ => Refresh());
        Refresh();
    }

    private void Refresh() => Text.Value = _remoteConfig?.Board.Value is { } board ? GetText(board) : "";

    private static string GetText(BoardConfigData board)
    {
        var text = Localization.CurrentLanguage switch
        {
            "cs" => board.cs,
            "it" => board.it,
            "fr" => board.fr,
            "de" => board.de,
            "es" => board.es,
            "pl" => board.pl,
            "ru" => board.ru,
            _ => null,
        };
        return string.IsNullOrEmpty(text) ? board.en ?? "" : text;
    }
}
