namespace Quendal.Abilities;

/// <summary>A power-up that the hero has: one bonus of the run while it is active.</summary>
internal sealed class PowerUp(PowerUpID id, Dictionary<BonusType, float> mods, BonusesModule bonusesModule) : IPowerUp
{
    private static int _nextModID;

    private readonly string _modID = $"PowerUp_{_nextModID++}";

    public PowerUpID PowerUpID { get; } = id;

    public Dictionary<BonusType, float> Mods { get; } = mods;

    public void Activate() => bonusesModule.AddMod(_modID, Mods, adventureOnly: true);

    public void Deactivate() => bonusesModule.RemoveMod(_modID);

    public override string ToString() => $"PowerUpID:{PowerUpID.ID} Level:{PowerUpID.Level + 1}";
}

internal interface IPowerUp
{
    PowerUpID PowerUpID { get; }

    void Activate();

    void Deactivate();
}
