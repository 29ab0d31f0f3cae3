namespace Quendal.Characters;

/// <summary>
/// All characters in the scene, for those who look for others in every frame: many do, and the search is made once a frame for all of them.
/// </summary>
internal static class Everybody
{
    private static readonly List<Character> Found = [];
    private static long _foundIn = -1;

    static Everybody() => Statics.OnReset(Forget);

    /// <summary>In the order of <see cref="World.FindAll"/>; also those who have just fallen.</summary>
    public static List<Character> Here
    {
        get
        {
            if (_foundIn != Frame.Number)
                World.FindAll(Found);
            _foundIn = Frame.Number;
            return Found;
        }
    }

    /// <summary>Whoever has left would stay in memory, and his room with him.</summary>
    public static void Forget()
    {
        Found.Clear();
        _foundIn = -1;
    }
}
