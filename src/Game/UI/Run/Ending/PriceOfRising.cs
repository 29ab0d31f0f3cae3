using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>Beside an offer to get up: what it costs where he has fallen.</summary>
internal sealed class PriceOfRising : Component
{
    /// <summary>With the parameter "value".</summary>
    internal required LocalizeText _words;

    /// <summary>With how much health he gets up; also with the parameter "value".</summary>
    internal required LocalizeText _cracks;

    public void Show()
    {
        var hero = World.First<PlayerCharacter>()?.Controller;
        ShowWounds(hero?.GetModule<RallyModule>());
        var cracks = hero?.GetModule<CracksModule>()?.Price ?? 0;
        _cracks.Object.Active = cracks > 0;
        Object.Active = _words.Object.Active || _cracks.Object.Active;
        if (cracks == 0 || hero?.GetModule<AttributesModule>() is not { Hits.MaxValue: var most, Whole: var whole })
            return;

        // as it is read in his corner: whoever has fallen before has less of it to lose, and a share would mislead him
        _cracks.SetParam("value", $"{Vital.Whole(most * (whole - cracks) / whole)} / {Vital.Whole(most)}");
    }

    /// <summary>Nothing is told where nobody has a wound that would close.</summary>
    private void ShowWounds(RallyModule? rally)
    {
        var isTrial = World.First<MapRoomActivityController>() is { IsRunning: true };
        var most = isTrial ? null : rally?.FindWounded().MaxBy(static one => (one.Boss, one.LeadsTheRoom, one.Quality));
        _words.Object.Active = isTrial || most is not null;
        _words.LocID = most switch
        {
            null => "ui/price_trial",
            { Boss: true } => "ui/price_boss",
            { LeadsTheRoom: true } => "ui/price_captain",
            _ => "ui/price_room",
        };
        if (most is not null)
            _words.SetParam("value", TextFormat.Percent(rally!.ShareOf(most), 0));
    }
}
