using Quendal.Data;

namespace Quendal.Meta;

/// <summary>The account: its level grows with every gain of account experience, whatever that comes from.</summary>
internal sealed class UserProfileService
{
    public UserProfileService(LevelSystem levelSystem, ProductService products)
    {
        LevelSystem = levelSystem;
        products.OnProductCountChanged += change =>
        {
            if (change.ProductID == ProductID.XPAccount && change.To > change.From)
                LevelSystem.AddExperiences(change.To - change.From);
        };
    }

    public LevelSystem LevelSystem { get; set; }
}
