using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>A widget that shows one skin and follows its lock, until it is given another.</summary>
internal abstract class BaseHeroSkinController : BaseController
{
    private readonly Subscriptions _skinSubscriptions = new();

    public ObservableProperty<HeroSkin?> Skin { get; } = new();
    public ObservableProperty<bool> Locked { get; } = new();

    protected void Follow(HeroSkin? skin)
    {
        Preinitialize();
        _skinSubscriptions.End();
        Skin.SetValueLaudly(skin);
        if (skin is null)
            return;
        Locked.Value = skin.Locked.Value;
        _skinSubscriptions.Add(skin.Locked, isLocked => Locked.Value = isLocked);
    }

    protected override void Deinitialize() => _skinSubscriptions.End();
}
