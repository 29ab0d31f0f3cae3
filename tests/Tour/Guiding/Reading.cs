/*
 * Writes a timed report of what the game tells the player during a fight. Watch lets the scripted
 * player act in each frame and gathers two kinds of things: words that come as events go through
 * Tell at once, while sentences, lessons and rings are compared from frame to frame and told when
 * they vanish. Times count from the start of the watch, and Red adds whether the hero stood in a
 * mark.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.UI;

namespace Tour;

/// <summary>Lets the scripted player fight, and tells when there was which sentence, ring and word: in red if he stood in a mark.</summary>
internal static class Reading
{
    /// <summary>Seconds within which a word that comes again is the same one.</summary>
    private const float Breath = 0.5f;

    public static string Watch(Guide guide, Player player, float seconds)
    {
        List<(float From, string What)> told = [];
        Dictionary<string, (float Since, string How)> seen = [];
        var (begin, words, said, saidAt) = (Clock.Time, RunScreens.Get<InjuriesController>(), "", 0f);
        Action<SceneObject, string> hear = (_, key) => Tell(Localization.Get(key));
        Action<SceneObject> dodge = _ => Tell("(luck)"), sidestep = _ => Tell("(sidestep)"), freeze = _ => Tell("(frozen)");
        words?.OnShowWord += hear;
        words?.OnShowDodge += dodge;
        words?.OnShowSidestep += sidestep;
        words?.OnShowFreeze += freeze;
        for (var end = Clock.RealTime + seconds; Clock.RealTime < end; guide.Run(1 / 30f))
        {
            player.Turn();
            HashSet<string> now = [];
            if (RunScreens.Get<CaptionController>()?.Now is { } caption)
                now.Add($"SENTENCE ({caption.Weight}) {Localization.Get(caption.Key)}");
            if (Workflow.Instance.ViewLocator.Get<HintView>() is { IsShowed: true, SeenFor: >= 0 } hint)
                now.Add($"LESSON {Localization.Get(hint._controller.Text.Value)}");
            foreach (var ring in World.All<GroundMark>())
                if (ring is { Shape: EffectShape.Ring, Object: { ActiveInScene: true, Name: "Invitation" } })
                    now.Add("golden ring");
            // What was seen before and is missing now has ended: a ring seen from 3.2 until 5.0
            // gives "3.2 to 5.0: golden ring".
            foreach (var (one, (since, how)) in seen.Where(one => !now.Contains(one.Key)).ToArray())
            {
                seen.Remove(one);
                told.Add((since, $"{since:0.0} to {Clock.Time - begin:0.0}{how}: {one}"));
            }

            // TryAdd leaves an entry that is already there alone, so time and red are those of the
            // first frame.
            foreach (var one in now)
                seen.TryAdd(one, (Clock.Time - begin, Red()));
        }

        words?.OnShowWord -= hear;
        words?.OnShowDodge -= dodge;
        words?.OnShowSidestep -= sidestep;
        words?.OnShowFreeze -= freeze;
        // Lasting things are added at their end, so a sentence from 2 to 6 would stand after a
        // word at 4 without the sorting.
        return string.Join('\n', told.OrderBy(one => one.From).Select(one => one.What));

        void Tell(string what)
        {
            // The time is renewed at each coming, so a word repeated every 0.3 s is told once,
            // however long that goes on. Another word in between makes it new again.
            if (said != what || Clock.Time - saidAt > Breath)
                told.Add((Clock.Time - begin, $"{Clock.Time - begin:0.0}{Red()}: {what}"));
            (said, saidAt) = (what, Clock.Time);
        }
    }

    private static string Red() => World.First<PlayerCharacter>() is { } hero && Warnings.CountBelow(hero) > 0 ? " in red" : "";
}
