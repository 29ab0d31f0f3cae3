using Playing;

namespace Tour;

/// <summary>Every ground in a fight, wide and tall: one picture for each place, and one in grey, in which the place must still be known.</summary>
internal sealed class Grounds : RoomStop
{
    public override void Visit(Guide guide)
    {
        string[] six = [.. Enumerable.Range(0, 6).Select(number => $"Ground {number}")];
        Show(guide, "forest", six.Select(piece => (2, piece)));
        Show(guide, "mine", six.Select((piece, i) => (3 + i % 2, piece)));
        Show(guide, "castle", six.Select((piece, i) => (5 + i % 2, piece)));
        Show(guide, "others", [(1, "Barricade"), (1, "Store"), (1, "Cells"), (1000, "Vault"), (1001, "Night")]);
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
            guide.Shoot(wide, 1, 0.1f);
            guide.Shoot(tall, 1, 0.1f);
        }
        Keep(wide, name);
        Keep(wide, $"{name}-grey", inGrey: true);
        Keep(tall, $"{name}-tall");
    }
}
