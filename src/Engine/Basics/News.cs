namespace Quendal.Engine;

/// <summary>
/// A queue of callbacks that run at the start of a frame: answers of outside services, finished requests, completed assets. Any thread may post.
/// </summary>
internal static class News
{
    private static List<Action> _posted = [], _telling = [];

    static News() => Statics.OnReset(() =>
    {
        lock (typeof(News))
            _posted.Clear();
    });

    /// <summary>The callback runs in the next frame at the earliest.</summary>
    public static void Post(Action tell)
    {
        lock (typeof(News))
            _posted.Add(tell);
    }

    public static void Tell()
    {
        lock (typeof(News))
            (_posted, _telling) = (_telling, _posted);
        foreach (var tell in _telling)
        {
            try
            {
                tell();
            }
            catch (Exception failure)
            {
                Log.Error("While telling news", failure);
            }
        }
        _telling.Clear();
    }
}
