using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

internal sealed class CurseFactory
{
    /// <summary>By the constructor that the sheet names.</summary>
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

    /// <summary>A curse that does nothing yet; none for a constructor that names no kind.</summary>
    public BaseCurse? Create(CurseData data)
    {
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
