/*
 * Turns a design record into a ready curse: the record's constructor name picks a delegate, which
 * makes a new object that is then filled and injected. CurseService calls it for drawn and
 * restored curses alike, and CurseModule.AddCurse activates the result.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

internal sealed class CurseFactory
{
    /// <summary>Constructors by the name that the sheet gives.</summary>
    private static readonly Dictionary<string, Func<BaseCurse>> Kinds = new()
    {
        ["BlindedCharge"] = () => new BlindedChargeCurse(),
        ["BlockedDoors"] = () => new BlockedDoorsCurse(),
        ["CorruptedCharge"] = () => new CorruptedChargeCurse(),
        ["CorruptedChest"] = () => new CorruptedChestCurse(),
        ["CorruptedDoors"] = () => new CorruptedDoorsCurse(),
        ["DeathThroes"] = () => new DeathThroesCurse(),
        ["ExplodedCorpse"] = () => new ExplodedCorpseCurse(),
        ["GoldForBlood"] = () => new GoldForBloodCurse(),
        ["ItHurts"] = () => new ItHurtsCurse(),
        ["Loans"] = () => new LoansCurse(),
        ["RandomRooms"] = () => new RandomRoomsCurse(),
        ["ReinforcementEnemies"] = () => new ReinforcementEnemiesCurse(),
        ["Skull"] = () => new SkullCurse(),
    };

    /// <summary>The curse is not active yet. Null for an unknown constructor name.</summary>
    public BaseCurse? Create(CurseData data)
    {
        // An unknown name is logged, not thrown: AddCurse answers the null with false, which ends
        // a round of new curses but only skips one entry among the startup curses.
        if (!Kinds.TryGetValue(data.Constructor, out var make))
        {
            Log.Error($"Curse {data.ID} is of no known kind: {data.Constructor}");
            return null;
        }

        var curse = make();
        DI.Map(curse, data);
        DI.Inject(curse, Workflow.Instance.DIContainer);
        return curse;
    }
}
