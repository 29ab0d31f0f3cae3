/*
 * Fills the storages for dungeons, seasons and difficulties while SheetIcons is initialised, with
 * Question as the picture for missing numbers. Master and SkullRow make the pictures that are not
 * taken ready from Pictures.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Content;

internal static partial class SheetIcons
{
    /// <summary>
    /// Large is added to a difficulty's value to reach its big picture in the same storage, so the
    /// difficulty values must stay closer together than 100 or the two sets of keys could collide.
    /// </summary>
    private const int MostSkulls = 5, Large = 100;

    /// <summary>A dungeon shows who waits at its end, a challenge dungeon what happens in it.</summary>
    public static readonly SpriteStorage Dungeons = new()
    {
        MissingObject = Icons.Question,
        [1] = Master("old gate", CreatureModels.Gatepost),
        [2] = Master("lanternwood", CreatureModels.HollowKeeper),
        [3] = Master("near workings", CreatureModels.Weighbridge),
        [4] = Master("deep workings", CreatureModels.MotherDrill),
        [5] = Master("sunk court", CreatureModels.Steward),
        [6] = Master("lowest lamp", CreatureModels.LastLamp),
        [1000] = Pictures.Vault,
        [1001] = Pictures.LongNight,
        [1002] = Pictures.ProvingFloor,
        [1003] = Pictures.BackDoor,
    };

    /// <summary>The scene in the head of a season's window.</summary>
    public static readonly SpriteStorage Seasons = new() { MissingObject = Icons.Question, [1] = Pictures.Season };

    /// <summary>A row of skulls that counts the difficulty's rank, and a large picture.</summary>
    public static readonly SpriteStorage Difficulties = new()
    {
        MissingObject = Icons.Question,
        [(int)GameDifficulty.Easy] = SkullRow(1),
        [(int)GameDifficulty.Medium] = SkullRow(2),
        [(int)GameDifficulty.Hard] = SkullRow(3),
        [(int)GameDifficulty.Nightmare1] = SkullRow(4),
        [(int)GameDifficulty.Nightmare2] = SkullRow(5),
        [Large + (int)GameDifficulty.Easy] = Pictures.Easy,
        [Large + (int)GameDifficulty.Medium] = Pictures.Medium,
        [Large + (int)GameDifficulty.Hard] = Pictures.Hard,
        [Large + (int)GameDifficulty.Nightmare1] = Pictures.Nightmare1,
        [Large + (int)GameDifficulty.Nightmare2] = Pictures.Nightmare2,
    };

    private static Sprite Master(string name, Figure figure) => new Portrait(figure) { Yaw = 22 }.Inked(name);

    /// <summary>
    /// The first skulls up to lit keep their colours and the rest are tinted: for 2, indexes 0 and
    /// 1 are plain and 2 to 4 are dulled.
    /// </summary>
    private static Sprite SkullRow(int lit)
    {
        // A step of 0.82 makes neighbours overlap; five skulls take 1 + 4 × 0.82 = 4.28 widths.
        var (width, step) = (Icons.Skull.Size.X, Icons.Skull.Size.X * 0.82f);
        return new Sprite($"{lit} skulls", width + step * (MostSkulls - 1), Icons.Skull.Size.Y, canvas =>
        {
            for (var i = 0; i < MostSkulls; i++)
            {
                // Each offset counts from the row's start. Without Save and Restore the shifts
                // would add up, putting the third skull at 3 steps instead of 2.
                canvas.Save();
                canvas.Translate(i * step, 0);
                (i < lit ? default : new IconTint(0, 0.5f, 0.62f)).Paint(Icons.Skull, canvas);
                canvas.Restore();
            }
        });
    }
}
