using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Content;

/// <summary>Arrows lead the hero to an altar, round whatever lies between, for as long as it has something for him.</summary>
internal sealed class WayToAltar : Component
{
    /// <summary>Metres around the hero and the altar without any.</summary>
    private const float Clear = 1;

    private static readonly Color Gold = "#ffdf8a";

    public required ArrowRow Arrows { get; init; }

    protected override void EachFrameLate()
    {
        Arrows.Color = Color.Clear;
        if (World.First<PlayerCharacter>()?.Object.Position is not { } here || World.All<AltarRegion>().Find(static altar => altar.IsInviting) is not { } altar)
            return;
        var there = altar.Object.Position;
        if (!Ground.Nearest(there + Turn.Unit(here - there), Clear, out var beside) || !Ground.NextCorner(here, beside, out var corner))
            return;
        (Arrows.From, Arrows.To, Arrows.Color) = (here + Clear * Turn.Unit(corner - here), corner, Gold);
    }
}
