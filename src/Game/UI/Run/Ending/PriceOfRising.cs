using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>Beside an offer to get up: what it costs where he has fallen.</summary>
internal sealed class PriceOfRising : Component
{
    /// <summary>With the parameter "value".</summary>
    internal required LocalizeText _words;

    /// <summary>What it costs him in the rooms that follow, likewise.</summary>
    internal required LocalizeText _cracks;

    public void Show()
    {
        var hero = World.First<PlayerCharacter>()?.Controller;
        ShowWounds(hero?.GetModule<RallyModule>());
        var cracks = hero?.GetModule<CracksModule>()?.Price ?? 0;
        _cracks.Object.Active = cracks > 0;
        Object.Active = _words.Object.Active || _cracks.Object.Active;
        _cracks.SetParam("value", TextFormat.Percent((float)cracks / AttributesModule.Parts, 0));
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
