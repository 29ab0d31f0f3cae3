using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>A card needs only those parts that its screen has use for.</summary>
internal sealed class PowerUpView : BaseView
{
    internal Image? _icon;
    internal LocalizeText? _name;
    internal Label? _description, _level, _coins, _curse;
    internal SceneObject? _coinsParent, _curseParent;

    /// <summary>Seen while the card asks for neither skulls nor corruption.</summary>
    internal SceneObject? _free;

    /// <summary>Writes the description onto a card that has more than one label for it.</summary>
    internal Action<string>? _describe;

    /// <summary>Points at the card, or no longer.</summary>
    internal Action<bool>? _recommend;

    /// <summary>Tells whether the card can be had now.</summary>
    internal Action<bool>? _allow;

    [Controller(localTransform: true)] internal PowerUpController _controller = null!;

    /// <summary>Colours the card: by how rare the power-up is, and whether it is paid for with corruption.</summary>
    public Action<PowerUpRarity, bool>? UseColors { get; set; }

    protected override void Initialize()
    {
        Bind(_controller.Sprite, sprite => _icon?.Sprite = sprite);
        Bind(_controller.Name, key => _name?.LocID = key);
        Bind(_controller.Rarity, _ => UpdateColors());
        Bind(_controller.ShowCurse, show =>
        {
            _curseParent?.Active = show;
            UpdateFree();
            UpdateColors();
        });
        Bind(_controller.ShowCoins, show =>
        {
            _coinsParent?.Active = show;
            UpdateFree();
        });
        Bind(_controller.Description, text =>
        {
            _description?.Text = text;
            _describe?.Invoke(text);
        });
        Bind(_controller.Level, level => _level?.Text = TextFormat.Number(level + 1));
        Bind(_controller.Coins, price => _coins?.Text = TextFormat.Number(price));
        Bind(_controller.Curse, price => _curse?.Text = $"+{TextFormat.Number(price)}");
        Bind(_controller.ShowTutorialClick, show => _recommend?.Invoke(show));
        Bind(_controller.CanBeTaken, can => _allow?.Invoke(can));
    }

    private void UpdateFree() => _free?.Active = !_controller.ShowCoins.Value && !_controller.ShowCurse.Value;

    private void UpdateColors() => UseColors?.Invoke(_controller.Rarity.Value, _controller.ShowCurse.Value);
}
