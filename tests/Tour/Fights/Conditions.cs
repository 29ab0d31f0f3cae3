/*
 * Puts a hero and two creatures side by side, slows them for one picture, then adds fire, poison
 * and dark damage over time for a second. The scene is not reopened in between, so the later
 * conditions come on top of the first.
 */
using Quendal.Characters;

namespace Tour;

/// <summary>A hero and a creature with one condition, then with all four.</summary>
internal sealed class Conditions : FightStop
{
    public override void Visit(Guide guide)
    {
        Open(guide, Place);
        Character[] fighters = [MakeHero(1, new Vector3(-1.5f, 0, 0)), MakeCreature(102, new Vector3(1.5f, 0, 0)), MakeCreature(207, new Vector3(3.5f, 0, 2))];
        foreach (var controller in fighters.Select(fighter => fighter.Controller))
        {
            // Takes 5 hits from each fighter, so that nobody is pictured at his starting health.
            controller.GetModule<AttributesModule>()!.Hits.Value -= 5;
            controller.GetModule<SlowdownModule>()!.Slowdown("Tour", 0.3f, 4);
        }
        Room.Aim(true);
        Camera.Main!.FieldOfView = 20;
        guide.Run(0.5f);
        guide.Picture("slowed", 1280, 720);
        foreach (var controller in fighters.Select(fighter => fighter.Controller))
        {
            controller.GetModule<FireDOTModule>()!.Add("Tour", 1, 3);
            controller.GetModule<PoisonDOTModule>()!.Add("Tour", 1, 6);
            controller.GetModule<DarkDOTModule>()!.Add("Tour", 1, 9);
        }
        guide.Run(1.5f);
        guide.Picture("all", 1280, 720);
    }
}
