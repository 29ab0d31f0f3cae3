using Quendal.Core;

namespace Quendal.Data;

/// <summary>A hero as the player has it. Two are equal when they are the same hero, whatever their levels.</summary>
internal sealed class Hero
{
    public Hero(HeroData data, int level)
    {
        HeroData = data;
        Level.SetValueSilently(level);
        Skins = data.Skins.ConvertAll(skin => new HeroSkin(data.ID, skin));
    }

    public event Action<HeroSkin>? OnSkinChanged;

    public HeroData HeroData { get; }

    public int HeroID => HeroData.ID;

    /// <summary>The index of the worn skin in <see cref="Skins"/>.</summary>
    public int SkinID { get; private set; }

    public ObservableProperty<int> Level { get; } = new();

    public ObservableProperty<bool> Locked { get; } = new();

    public List<HeroSkin> Skins { get; }

    public HeroSkin CurrentSkin => Skins[SkinID];

    public void SetSkin(int skinID)
    {
        SkinID = skinID;
        OnSkinChanged?.Invoke(CurrentSkin);
    }

    public override bool Equals(object? other) => other is Hero hero && hero.HeroID == HeroID;

    public override int GetHashCode() => HeroID;
}

internal sealed class HeroSkin(int heroID, HeroSkinData data)
{
    public int HeroID => heroID;

    public HeroSkinData SkinData => data;

    public int SkinID => data.SkinID;

    public ObservableProperty<bool> Locked { get; } = new();

    /// <summary>Hidden skins are not listed until they are owned.</summary>
    public bool VisibleInUI => !data.Hidden || !Locked.Value;
}
