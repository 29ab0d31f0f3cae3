/*
 * Enters the rooms half way along each dungeon and pictures each tall, then wide; the landmarks
 * are entered once more with their other face, for a film of their own. Show leaves the hero
 * standing in the room, which the wide shot relies on.
 */
using Playing;
using Quendal.Content;
using Quendal.Dungeon;

namespace Tour;

/// <summary>What stands half way to each boss, in a fight and in both lights of its place.</summary>
internal sealed class Landmarks : RoomStop
{
    public override void Visit(Guide guide)
    {
        using var wide = new Film(2, 800, 450);
        using var other = new Film(2, 800, 450);
        using var tall = new Film(6, 360, 640);
        // The first place in the list is dungeon 2, hence i + 2; dungeon 1 is put in front by
        // hand.
        foreach (var (dungeon, piece) in CampaignPlaces.All.SelectMany((place, i) => HalfWay(place).Select(piece => (i + 2, piece))).Prepend((1, "Cells")))
        {
            var outing = InTurn(dungeon) with { Piece = piece };
            Show(outing, tall);
            guide.Shoot(wide, 1, 0.1f);
            if (piece is "Landmark" or "Other landmark")
                Show(outing with { ShowsOtherFace = true }, other);
        }

        Keep(wide, "wide");
        Keep(other, "other-light");
        Keep(tall, "tall");

        static IEnumerable<string> HalfWay(DungeonEnvironmentData place) => place.Chunks.MainChunks[1].Select(ground => ground.Asset!.Name).Distinct();

        void Show(Outing outing, Film film)
        {
            Enter(guide, outing);
            Stand(new Vector3(0, 0, 6));
            Wait(guide, 1.5f);
            guide.Shoot(film, 1, 0.1f);
        }
    }
}
