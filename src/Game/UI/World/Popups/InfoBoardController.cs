using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>What is new in the town, or else the developers' announcement, in the player's language or in English. Empty for neither.</summary>
internal sealed class InfoBoardController : BaseController
{
    /// <summary>The text that introduces each place of the town.</summary>
    internal Dictionary<TownPlace, string> _introductions = [];

    [Inject] internal QuendalRemoteConfig? _remoteConfig;
    [Inject] internal TownPlaces? _townPlaces;

    public ObservableProperty<string> Text { get; } = new() { Value = "" };

    protected override void Initialize()
    {
        Listen((string _) => Refresh(), h => Localization.OnCurrentLanguageChanged += h, h => Localization.OnCurrentLanguageChanged -= h);
        if (_townPlaces is { } places)
            Listen(Refresh, h => places.Opened += h, h => places.Opened -= h);
        if (_remoteConfig is { } remote)
            Listen(remote.Board, _ => Refresh());
        Refresh();
    }

    private void Refresh()
    {
        if (_townPlaces?.News is [var place, ..] && _introductions.GetValueOrDefault(place) is { } key)
            Text.Value = Localization.Get(key);
        else
            Text.Value = _remoteConfig?.Board.Value is { } board ? GetText(board) : "";
    }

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
