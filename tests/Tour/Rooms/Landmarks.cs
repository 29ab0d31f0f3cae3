using Playing;

namespace Tour;

/// <summary>What stands half way to each boss, in a fight and in both lights of its place.</summary>
internal sealed class Landmarks : RoomStop
{
    public override void Visit(Guide guide)
    {
        using var wide = new Film(2, 800, 450);
        using var other = new Film(2, 800, 450);
        using var tall = new Film(6, 360, 640);
        for (var dungeon = 1; dungeon <= 6; dungeon++)
        {
            var outing = InTurn(dungeon) with { Piece = dungeon == 1 ? "Cells" : "Landmark" };
            Show(outing, tall);
            guide.Shoot(wide, 1, 0.1f);
            Show(outing with { ShowsOtherFace = true }, other);
        }
        Keep(wide, "wide");
        Keep(other, "other-light");
        Keep(tall, "tall");

        void Show(Outing outing, Film film)
        {
            Enter(guide, outing);
            Stand(new Vector3(0, 0, 6));
            Wait(guide, 1.5f);
            guide.Shoot(film, 1, 0.1f);
        }
    }
}
