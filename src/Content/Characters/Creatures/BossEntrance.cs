using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// How a boss is met. The room opens on him and not on the hero; he wakes, his name is called, and then the camera goes back to the hero.
/// </summary>
internal static class BossEntrance
{
    /// <summary>Seconds from his waking until the camera leaves him.</summary>
    private const float Look = 0.7f;

    /// <summary>Metres from which he is seen. If he waits so near the hero it is the usual distance: the hero would stand half in the picture.</summary>
    private const float Distance = 19, Near = 6;

    /// <summary>The width of his name and of the line below it.</summary>
    private const float Width = 880;

    /// <summary>What he learns holds wherever he is; the others' texts speak of their arenas.</summary>
    private const string Gatepost = "creatures/gatepost";

    /// <summary>The name of what is written.</summary>
    private const string Words = "Boss's words";

    /// <summary>Seconds for which his name is called.</summary>
    public const float NameTime = 1.9f;

    /// <summary>Seconds from his waking until he begins: by then his name has been read.</summary>
    public const float FirstMove = NameTime;

    /// <summary>Whoever continues a run before the boss has met him already.</summary>
    public static bool IsFirstMeeting =>
        Scene.Get<AdventureService>() is not { IsContinued: true } || Scene.Get<MapDataModule>() is { VisitedRoomsCountInSession: > 0 };

    /// <summary>How much is left of his name while the hero or the boss is behind it.</summary>
    private const float Veil = 0.25f;

    /// <summary>The share of the window, from the lower left corner. In a wide one it is the side where the hero is not.</summary>
    private static Vector2 Place
    {
        get
        {
            const float left = 0.25f, right = 0.64f;
            var hero = World.First<PlayerCharacter>() is { } found && Camera.Main is { } camera ? camera.ToView(found.Object.Position).X : 1;
            return new Vector2(!SideColumn.IsInUse ? 0.5f : hero < (left + right) / 2 ? right : left, 0.16f);
        }
    }

    /// <summary>What his newest trick is told by; null on Easy, where he has learnt none.</summary>
    public static string? News => Scene.Get<MapDataModule>()?.CurrentDifficulty switch
    {
        null or (int)GameDifficulty.Easy => null,
        (int)GameDifficulty.Medium => "learnt_1",
        _ => "learnt_2",
    };

    private static DIContainer Scene => Workflow.Instance.DIContainer;

    private static bool IsInNight => Scene.Get<MapDataModule>() is { CurrentDungeon.Survivor: true };

    private static bool AreCursesUnread =>
        Scene.Get<WindowManager>() is { FocusedWindow: not null } || Scene.Get<CurseModule>() is { AnyUnussedSlot: true };

    /// <summary>Holds the camera on him from the moment he stands there. A new curse is read first, and until then nobody sees him.</summary>
    public static IEnumerator Show(SceneObject boss, Func<bool> isAsleep)
    {
        if (World.First<LookAtCameraController>() is not { } camera)
            yield break;
        var isSeenAtOnce = !AreCursesUnread;
        while (AreCursesUnread && isAsleep())
            yield return null;
        while (isAsleep())
        {
            camera.LookAtTransform = boss;
            if (isSeenAtOnce)
                camera.SetZoom(IsNear(boss) ? camera.DefaultZoom : Distance, 0);
            yield return null;
        }

        yield return After.Seconds(Look);
        if (camera.LookAtTransform == boss)
            camera.LookAtTransform = World.First<PlayerCharacter>()?.Object;
    }

    private static bool IsNear(SceneObject boss) => World.First<PlayerCharacter>() is { } hero && Vector3.Distance(hero.Object.Position, boss.Position) < Near;

    /// <summary>New curses are read first: a card would lie over him and his name.</summary>
    public static IEnumerator AfterCurses()
    {
        // longer than from one card to the next, and than the camera needs to him
        const float quiet = 1.3f;
        if (!AreCursesUnread)
            yield break;
        for (var left = quiet; left > 0; left -= Clock.Delta)
        {
            if (Scene.Get<WindowManager>() is { FocusedWindow: not null })
                left = quiet;
            yield return null;
        }
    }

    /// <summary>
    /// Shows his name, and below it who he was before the murk, or to whoever knows that from Easy what he has learnt since: under the hero, and where the
    /// window has no room there, beside him. In a long night nobody waits until it has been read, so it is small and stands at the lower edge.
    /// </summary>
    /// <param name="name">The key of his name.</param>
    public static void Call(string name)
    {
        var (size, place) = IsInNight ? (56, new Vector2(0.5f, 0.08f)) : (130, Place);
        var called = Kit.Words("", Fonts.PageTitle with { Size = size }, Color.White).Sized(Width, 1.3f * size);
        var past = Kit.Words("", Fonts.Outlined(IsInNight ? 30 : 46), Color.White).Sized(Width, IsInNight ? 40 : 60);
        called.Label.Localized(name);
        past.Label.Localized(News is { } news && Scene.Get<MapDataModule>() is { IsChallengeDungeon: false } ? WordsOf(name, news) : $"{name}_description");
        var title = Kit.Box(SeeThrough.On(Kit.Column(0, called, past), Veil));
        var fade = new FadeGroup { Opacity = 0, TakesInput = false };
        World.ByName(Words)?.Destroy();
        title.Named(Words).With(fade);
        RunScreens.Get<CaptionController>()?.KeepQuiet(NameTime);
        Gesture.Play(Foreground.Show(title, Screen.Size * place), nameof(BossEntrance), NameTime, share =>
        {
            fade.Opacity = Math.Clamp(Math.Min(share * 10, (1 - share) * 5), 0, 1);
            title.LocalScale = new Vector3(1.25f - 0.25f * Curve.Out.At(Math.Min(share * 5, 1)));
        }, ended: title.Destroy);
    }

    /// <summary>Tells what he does from now on. Most of them speak of what their arena does for them, and say nothing elsewhere.</summary>
    /// <param name="name">The key of his name.</param>
    /// <param name="what">Of the texts about him.</param>
    /// <param name="holds">Seconds for which it is still true.</param>
    public static void Warn(string name, string what, float holds = 4)
    {
        if (name == Gatepost || Scene.Get<MapDataModule>() is not { IsChallengeDungeon: true })
            RunScreens.Get<CaptionController>()?.Tell(WordsOf(name, what), CaptionWeight.Boss, holds: holds);
    }

    public static string WordsOf(string name, string what) => $"{name}_{what}_description";
}
