using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// The developers' announcement, in the player's language or in English. An announcement without words leaves the board to the guild, which writes how many
/// lamps burn, or something else that it thinks important. Without an announcement the board is empty, and while the hand teaches, which has words of its own.
/// </summary>
internal sealed class InfoBoardController : BaseController
{
    /// <summary>Texts for days without news.</summary>
    internal IReadOnlyList<string> _notices = [];

    [Inject] internal QuendalRemoteConfig? _remoteConfig;
    [Inject] internal TownTalk? _townTalk;
    [Inject] internal DungeonService? _dungeons;
    [Inject] internal TutorialService? _tutorials;

    public ObservableProperty<string> Text { get; } = new() { Value = "" };

    protected override void Initialize()
    {
        Listen((string _) => Refresh(), h => Localization.OnCurrentLanguageChanged += h, h => Localization.OnCurrentLanguageChanged -= h);
        if (_tutorials is { } tutorials)
            Listen((BaseTutorialPart? _) => Refresh(), h => tutorials.OnCurrentPartChanged += h, h => tutorials.OnCurrentPartChanged -= h);
        if (_remoteConfig is { } remote)
            Listen(remote.Board, _ => Refresh());
        Refresh();
    }

    private void Refresh()
    {
        if (_tutorials?.CurrentPart is not null)
            Text.Value = "";
        else
            Text.Value = _remoteConfig?.Board.Value is not { } board ? "" : GetText(board) is { Length: > 0 } text ? text : Localization.Get(GuildsText);
    }

    /// <summary>Every third day brings notices, another one after each run that is won, unless the player comes from it.</summary>
    private string GuildsText
    {
        get
        {
            var (turn, rest) = Math.DivRem(Clock.UtcNow.DayOfYear, 3);
            return rest == 0 && _notices.Count > 0 && _townTalk?.News is not { IsWon: true }
                ? _notices[(turn + (_dungeons?.RunsWon ?? 0)) % _notices.Count]
                : _townTalk?.GetNotice(isNightsTurn: rest == 2) ?? "town/lamps_0";
        }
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
