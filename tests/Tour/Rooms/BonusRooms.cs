/*
 * Plays through a series of bonus rooms and pictures the window that each one opens. Approach does
 * the common part: it enters the room, clears it, films the thing from a distance and walks the
 * hero up to it until a window has the focus. Visit then takes the pictures and presses buttons,
 * while Lock and Wheel add the steps for the lock and the roulette. The shots from a distance
 * gather in one film, which is kept at the end.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Tour;

/// <summary>What each bonus room opens, wide and tall, and the help.</summary>
internal sealed class BonusRooms : RoomStop
{
    /// <summary>
    /// Set at the start of Visit and disposed at its end. Approach adds a picture on every call, so
    /// it can only be called in between.
    /// </summary>
    private Film _shrines = null!;

    public override string Name => "bonus";

    private static WindowManager Manager => Session.Get<WindowManager>();

    public override void Visit(Guide guide)
    {
        using var film = _shrines = new Film(3, 640, 360);
        Lock(guide);
        Approach<AltarRegion>(guide, Outing.To("Altar"));
        guide.Picture("altar", 1280, 720);
        Approach<AltarRegion>(guide, Outing.To("Relic altar"));
        guide.TallAndWide("relic");
        Approach<AltarRegion>(guide, Outing.To("Grindstone"));
        guide.TallAndWide("grindstone");
        Approach<AltarRegion>(guide, Outing.To("Well"), () => Health(Hero).Value *= 0.55f);
        guide.TallAndWide("well");
        Approach<AltarRegion>(guide, Outing.To("Cleansing altar"), () => Session.Get<CurseModule>().TryCorrupt(64));
        guide.TallAndWide("murk");
        Approach<AltarRegion>(guide, new Outing(6) { Piece = "Cleansing altar" }, Curse);
        guide.TallAndWide("curse");
        Press(guide, "ui/cleanse");
        guide.Run(1.5f);
        guide.Picture("next-curse", 1280, 720);
        Approach<OpenWindowRegion>(guide, Outing.To("Trainer"), () => Health(Hero).Value *= 0.55f);
        guide.TallAndWide("trainer");
        Wheel(guide);

        Manager.Open(Manager.CloseWindow);
        guide.Run(0.5f);
        guide.Picture("pause", 1280, 720);
        Press(guide, "ui/help");
        guide.TallAndWide("help");
        Keep(film, "shrines");
    }

    /// <summary>
    /// Two tries at one lock: the first gets a single hit before its window is closed, for the
    /// picture of failure; the second goes on hitting until no window has the focus.
    /// </summary>
    private void Lock(Guide guide)
    {
        Approach<LockModule>(guide, Outing.To("Treasure"), () => Outing.PlaceChest(drop: 0, lockValue: 0));
        guide.TallAndWide("locked");
        Press(guide, "ui/lockpicking");
        Hit(guide);
        guide.TallAndWide("picking");
        Manager.Close(Windows.Lockpicking);
        guide.Run(0.8f);
        guide.Picture("failed", 1280, 720);
        Press(guide, "ui/lockpicking");
        while (Manager.FocusedWindow is not null)
            Hit(guide);
        guide.Picture("picked", 1280, 720);
    }

    private void Wheel(Guide guide)
    {
        Approach<OpenRouletteRegion>(guide, Outing.To("Roulette"));
        guide.Picture("spinning", 1280, 720);
        guide.Until(() => Manager.IsFocusedWindow(MainMenuWindows.Rewards));
        guide.Run(1.6f);
        guide.Picture("won", 1280, 720);
        Manager.Close(MainMenuWindows.Rewards);
        guide.Run(0.8f);
        guide.TallAndWide("wheel");
    }

    /// <summary>
    /// Creatures are put to zero health on each check, not once, so that those that appear later
    /// fall too. The preparation runs before the search for T because Lock places its chest there.
    /// The hero halts about 3.6 metres off for the film, then 1.6 metres off, and waits there for
    /// the window.
    /// </summary>
    private void Approach<T>(Guide guide, Outing outing, Action? prepare = null) where T : Component
    {
        Enter(guide, outing);
        guide.Until(() =>
        {
            World.All<EnemyCharacter>().ForEach(creature => Health(creature).Value = 0);
            return Session.Get<MapEventsModule>().IsRoomCleared;
        }, most: 60);
        prepare?.Invoke();
        var place = World.First<T>()!.Object.Position;
        Stand(place + new Vector3(2, 0, -3));
        guide.Shoot(_shrines, 1, 1);
        Stand(place + new Vector3(1.2f, 0, -1.1f));
        guide.Until(() => Manager.FocusedWindow is not null);
        guide.Run(0.9f);
    }

    private static void Curse()
    {
        foreach (var id in new[] { 9, 3 })
            Session.Get<CurseModule>().AddCurse(Session.Get<CurseService>().GetCurse(id), show: false);
    }

    private static void Hit(Guide guide)
    {
        // Clicks only once the value is within 0.05 of the middle, 0.5.
        guide.Until(() => World.First<UserInteractionController>()!.Value.Value is > 0.45f and < 0.55f);
        World.First<UserInteractionView>()!.UI_InteractClick();
        guide.Run(0.4f);
    }

    private static void Press(Guide guide, string key)
    {
        Hand.Click(guide, Hands.ButtonsFor(key).First().Node);
        guide.Run(0.5f);
    }
}
