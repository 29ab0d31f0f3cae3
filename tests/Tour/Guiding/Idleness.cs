using Playing;
using Quendal.UI;

namespace Tour;

/// <summary>Lets the hero walk and stop among creatures, and tells why he stands there and does not shoot.</summary>
internal static class Idleness
{
    private const float Walk = 0.4f, Stop = 1.6f;

    private static readonly Key[] Ways = [Key.W, Key.A, Key.S, Key.D];

    public static string Watch(Guide guide, float seconds)
    {
        List<string> told = [];
        var (said, last, since, turns) = ("", "", Clock.Time, 0);
        var words = RunScreens.Get<InjuriesController>();
        words?.OnShowWord += Hear;
        for (var (end, next) = (Clock.RealTime + seconds, Clock.RealTime); Clock.RealTime < end; guide.Run(1 / 30f))
        {
            if (Clock.RealTime >= next)
            {
                var walks = turns++ % 2 == 0;
                Array.ForEach(Ways, static way => Devices.Of(way).IsPressed = false);
                Devices.Of(Ways[Dice.Looks.Int(0, Ways.Length)]).IsPressed = walks;
                next = Clock.RealTime + (walks ? Walk : Stop);
            }

            var reason = Bystander.Reason() + said;
            said = "";
            if (reason == last)
                continue;
            if (last != "" && Clock.Time - since > Bystander.Noticed)
                told.Add($"{Clock.Time - since:0.00} s: {last}");
            (last, since) = (reason, Clock.Time);
        }

        words?.OnShowWord -= Hear;
        Array.ForEach(Ways, static way => Devices.Of(way).IsPressed = false);
        return told.Count == 0 ? "he always had a shot to fire" : string.Join('\n', told);

        void Hear(SceneObject target, string word) => said = $", and says {word}";
    }
}
