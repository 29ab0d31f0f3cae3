namespace Quendal.Characters;

/// <summary>
/// All characters in the scene, for those who look for others in every frame. The search is made once for all of them, and anew in the frame after somebody
/// has come or gone.
/// </summary>
internal static class Everybody
{
    private static readonly List<Character> Found = [];
    private static long _askedIn = -1;
    private static bool _hasChanged = true;

    static Everybody() => Statics.OnReset(Forget);

    /// <summary>In the order of <see cref="World.FindAll"/>; also those who have just fallen.</summary>
    public static List<Character> Here
    {
        get
        {
            if (_askedIn == Frame.Number)
                return Found;
            _askedIn = Frame.Number;
            if (_hasChanged)
                World.FindAll(Found);
            _hasChanged = false;
            return Found;
        }
    }

    public static void HaveChanged() => _hasChanged = true;

    /// <summary>Whoever has left would stay in memory, and his room with him.</summary>
    public static void Forget()
    {
        Found.Clear();
        (_askedIn, _hasChanged) = (-1, true);
    }
}
