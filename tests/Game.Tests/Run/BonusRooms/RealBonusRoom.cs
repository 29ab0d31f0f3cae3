using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>The real game in a bonus room whose creatures are dead. The hero is put in place; all else is clicked.</summary>
public abstract class RealBonusRoom : RealOuting
{
    private protected static Trait Health => Hero.Controller.GetModule<AttributesModule>()!.Hits;

    private protected static CurseModule Curses => Get<CurseModule>();

    /// <summary>All that the hero owns and suffers, without the room around him.</summary>
    private protected static Standing Belongings => Standing.Now()! with { Room = null };

    private protected void Enter(string piece)
    {
        Begin(Outing.To(piece));
        Settle();
    }

    /// <summary>Goes away from it first, wherever he stands.</summary>
    private protected void WalkUpTo<T>() where T : Component
    {
        var place = World.First<T>()!.Object.Position;
        Hero.Object.Position = place - Vector3.UnitZ * 6;
        Wait(0.1f);
        Hero.Object.Position = place - Vector3.UnitZ * 1.5f;
        Wait(1);
    }

    private protected void Settle()
    {
        Host.Until(() => ScreenFader.LoadingDone);
        ClearRoom();
    }
}
