/*
 * Adds projectile and ability IDs to the hero data and lets a skin be indexed.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.DataModel.GoogleSpreadsheets;

internal sealed class HeroRecord : HeroData
{
    public int ProjectileID { get; set; }
    public int Ability0ID { get; set; }
    public int Ability1ID { get; set; }
    public int Ability2ID { get; set; }
    public int Ability3ID { get; set; }
}

internal sealed class HeroSkinRecord : HeroSkinData, IIndex
{
    /// <summary>
    /// Stores nothing itself: setting the index sets SkinID.
    /// </summary>
    public int Index { get => SkinID; set => SkinID = value; }
}
