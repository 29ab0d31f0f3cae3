using Playing;
using Quendal.Content;

namespace Tour;

/// <summary>Every ground in a fight, wide and tall: one picture for each place, and one in grey, in which the place must still be known.</summary>
internal sealed class Grounds : RoomStop
{
    public override void Visit(Guide guide)
    {
        foreach (var (place, i) in CampaignPlaces.All.Select((place, i) => (place, i)))
            Show(guide, $"{place.Type}".ToLowerInvariant(), place.Chunks.Grounds.Select((_, number) => (i + 2, $"Ground {number}")));
        Show(guide, "others",
        [
            (1, "Barricade"), (1, "Store"), (1, "Cells"), (1000, "Vault"), (1000, "Hoard"),
            (1001, "night_guests"), (1001, "night_carts"), (1001, "night_gong"), (1001, "night_trunks"), (1001, "Treasure"),
        ]);
    }

    private void Show(Guide guide, string name, IEnumerable<(int Dungeon, string Piece)> grounds)
    {
        using var wide = new Film(2, 800, 450);
        using var tall = new Film(6, 360, 640);
        foreach (var (dungeon, piece) in grounds)
        {
            Enter(guide, new Outing(dungeon) { Piece = piece });
            Stand(new Vector3(0, 0, 6));
            Wait(guide, 1.5f);
            guide.Shoot(tall, 1, 0.1f);

            // the next room has its far background only if the window is wide by then
            guide.Shoot(wide, 1, 0.1f);
        }
        Keep(wide, name);
        Keep(wide, $"{name}-grey", inGrey: true);
        Keep(tall, $"{name}-tall");
    }
}
