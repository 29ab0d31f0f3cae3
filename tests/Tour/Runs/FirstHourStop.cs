using Playing;

namespace Tour;

/// <summary>All that leads a new player in, as he meets it: by clicks alone in a wide window, and by keys alone in a tall one.</summary>
internal sealed class FirstHourStop : Stop
{
    public override string Name => "firsthour";

    public override void Visit(Guide guide)
    {
        Play(guide, InputDevice.Mouse, 1280, 720);
        guide.Begin();
        Play(guide, InputDevice.Keyboard, 720, 1280);
    }

    private static void Play(Guide guide, InputDevice device, int width, int height)
    {
        var hour = new FirstHour(device, guide.Sleep);
        guide.Resize(width, height);
        Past.StartGame();
        guide.Until(() =>
        {
            if (hour.Turn() is { } sight)
            {
                guide.Pass(0.6f);
                guide.Picture($"{device}-{hour.Met.Count:00}-{sight}".ToLowerInvariant(), width, height);
            }

            return FirstHour.IsOver;
        }, most: 900);
    }
}
