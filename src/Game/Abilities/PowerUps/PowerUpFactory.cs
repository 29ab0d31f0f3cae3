namespace Quendal.Abilities;

/// <summary>Makes live power-ups from their design data.</summary>
internal sealed class PowerUpFactory(IReadOnlyDictionary<int, IPowerUpFactoryData> powerUpFactoryData)
{
    /// <summary>The power-up is not active yet.</summary>
    public IPowerUp CreatePowerUp(PowerUpID powerUpID, BonusesModule bonusesModule) =>
        new PowerUp(powerUpID, powerUpFactoryData[powerUpID.ID].GetFactoryData()[powerUpID.Level], bonusesModule);
}
