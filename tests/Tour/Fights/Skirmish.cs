/*
 * Photographs fights in progress and checks where their injury numbers float. Each listed outing
 * is begun, played until a number is freshly up, pictured and counted. The last fight's room then
 * stays in use: it is emptied, an elite is summoned, and curses, low health, alerts, speech and a
 * hint pile up for the final pictures.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;
using static Playing.Creatures;

namespace Tour;

/// <summary>Ordinary fights with the whole display, each hero on Easy and on Hard, just after a blow. Then the display at its fullest.</summary>
internal sealed class Skirmish : OutingStop
{
    private static readonly Outing[] Fights =
    [
        new(2), new(3, Hero: 2), new(5, Hero: 3),
        new(4, GameDifficulty.Hard), new(2, GameDifficulty.Hard, Hero: 2, Room: 3), new(6, GameDifficulty.Hard, Hero: 3),
    ];

    public override void Visit(Guide guide)
    {
        foreach (var fight in Fights)
        {
            Begin(guide, fight);
            Play(guide, 3);
            // Waits for a number that is neither brand new nor old, so that the picture has one in
            // it. CountStrayNumbers reads the first of the list and would fail on an empty one.
            Play(guide, () => World.All<InjuryController>().Exists(number => Clock.Time - number.ShowTime is > 0.15f and < 0.35f));
            guide.Picture($"dungeon{fight.Dungeon}-room{fight.Room + 1}", 1280, 720);
            CountStrayNumbers();
        }
        var level = Host.Level;
        Host.Level = 0;
        guide.Picture("low", 1280, 720);
        Host.Level = level;

        // the next wave would come between him and the elite
        var room = Session.Get<MapEnemiesModule>();
        // Counts one more enemy than will come, so that felling the living ones below does not win
        // the room.
        room.RemainingEnemyCount++;
        room.StopSpawning();
        Living.ForEach(creature => Health(creature).Value = 0);
        LetGo();
        foreach (var curse in (int[])[1, 6, 8])
            Hero.CurseModule!.AddCurse(Session.Get<CurseService>().GetCurse(curse), show: false);
        var elite = Summon(Halberd, 0, 2.6f, CreatureQuality.Elite);
        guide.Until(() => Health(elite).Progress < 1);
        Health(Hero).Value = Health(Hero).MaxValue * 0.13f;
        Hero.Controller.GetModule<AttributesModule>()!.Spare(60);
        RunScreens.Get<GoblinSpawnAlertController>()!.GoblinSpawnAlert();
        guide.Run(0.7f);
        guide.TallAndWide("elite");

        guide.SpeakAtLength();
        Session.Get<HintService>().Show(HintType.Charge, ignoreIfVisited: false);
        RunScreens.Get<GoblinSpawnAlertController>()!.GoblinSpawnAlert();
        guide.Run(0.5f);
        guide.Picture("fullest", 1280, 800);
        guide.TallAndWide("fullest");
    }

    private static void CountStrayNumbers()
    {
        var chests = Living.Append<Character>(Hero).Select(figure => figure.Controller.GetModule<InjuryModule>()!.Anchor).ToList();
        var numbers = World.All<InjuryController>();
        var canvas = new WorldFollower(WorldFollower.RootOf(numbers[0]));
        // A number strays if another chest is strictly nearer than its own: 25 from a stranger and
        // 40 from its target counts, a tie does not.
        var strays = numbers.Count(number => chests.Exists(chest => chest != number.Target && Distance(number, chest) < Distance(number, number.Target!)));
        Console.WriteLine($"  {numbers.Count} numbers, {strays} of them nearer to another living figure than to their own");

        // Both points lie on the canvas, with the number's drift added to its offset, so depth in
        // the world does not count.
        float Distance(InjuryController number, SceneObject chest) =>
            Vector2.Distance(canvas.ToCanvas(chest.Position), number._place.Offset + number._floated());
    }
}
