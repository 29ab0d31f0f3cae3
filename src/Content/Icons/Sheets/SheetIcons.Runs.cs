/*
 * Maps curse and ability numbers to pictures, mostly by combining or tinting shared icons. Both
 * tables are filled once, during the initialisation of SheetIcons.
 */
using Quendal.Core;

namespace Quendal.Content;

internal static partial class SheetIcons
{
    /// <summary>
    /// Has to stay above Curses: static fields are initialised in textual order, so further down it
    /// would still be default when curses 3 and 9 read it.
    /// </summary>
    private static readonly IconTint Murk = new(230);

    public static readonly SpriteStorage Curses = new()
    {
        MissingObject = Icons.Question,
        [1] = With(Icons.Curse, Icons.Charge),
        [2] = With(Icons.Hourglass, Icons.Curse),
        [3] = With(Icons.Chest, Icons.Curse, Murk),
        [4] = With(Icons.Door, Icons.Question),
        [5] = With(Icons.Skull, Icons.Claws),
        [6] = Icons.Bomb,
        [7] = With(Icons.Coin, Icons.Blood),
        [8] = Icons.BrokenHeart,
        [9] = With(Icons.Door, Icons.Curse, Murk),
        [10] = With(Icons.Door, Icons.Lock),
        [11] = With(Icons.Quests, Icons.Coin),
        [12] = Icons.Horn,
        [13] = With(Icons.Quests, Icons.Skull),
    };

    /// <summary>
    /// The numbers are keys, not positions, so gaps are fine. Ability 2 is the picture of 1 in
    /// another hue, and 26 marks the bell of 25 with a second one.
    /// </summary>
    public static readonly SpriteStorage Abilities = new()
    {
        MissingObject = Icons.Question,
        [1] = Icons.Charge,
        [2] = Tinted(Icons.Charge, 320),
        [3] = Icons.Spores,
        [4] = Icons.Whirl,
        [5] = Icons.Volley,
        [6] = With(Icons.Bell, Icons.Physical),
        [7] = Icons.Meteor,
        [8] = Icons.Physical,
        [21] = With(Icons.Candle, Icons.Fire),
        [22] = Icons.Wind,
        [23] = Icons.Hook,
        [24] = With(Icons.Charge, Icons.Physical),
        [25] = Icons.Bell,
        [26] = With(Icons.Bell, Icons.Bell),
        [31] = With(Icons.Hero, Icons.Volley),
        [41] = With(Icons.Meteor, Icons.Fire),
    };
}
