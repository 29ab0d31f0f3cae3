using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

internal sealed class HeroVitalsView : BaseView
{
    /// <summary>The golden bar runs out without a blow, and from this share on the player sees it.</summary>
    private const float SeenToFade = 0.85f;

    private const string ShieldFades = "combat/shield_fades";

    internal required ProgressBar _health, _armor, _holyShield;

    /// <summary>At the end of his health: what is cracked of it. The tip tells why.</summary>
    internal required ProgressBar _cracks;

    internal required Component _cracksTip;
    internal required Label _healthText, _armorText, _holyShieldText;

    [Controller(localTransform: true)] internal HeroVitalsController _controller = null!;

    [Controller] internal CaptionController? _captions;

    [Inject] internal MapDataModule? _map;

    /// <summary>Once is enough for a life, and a boss is not the moment for it.</summary>
    private bool TellsOfShield => _map is not { CurrentRoomIsLast: true } && GuaranteedRandom.TimesTaught(ShieldFades) == 0;

    protected override void Initialize()
    {
        Bind(_controller.Health, health =>
        {
            _health.Value = health.Share * (1 - health.Cracked);
            _cracks.Value = health.Cracked;
            _cracksTip.Enabled = health.Cracked > 0;
            _healthText.Text = $"{Vital.Whole(health.Value)} / {Vital.Whole(health.Max)}";
        });
        Bind(_controller.Armor, armor => ShowLayer(armor, _armor, _armorText));
        Bind(_controller.HolyShield, shield =>
        {
            ShowLayer(shield, _holyShield, _holyShieldText);
            if (shield.Share is > 0 and < SeenToFade && TellsOfShield)
                _captions?.Tell(ShieldFades, CaptionWeight.Aside);
            else if (shield.Share <= 0)
                _captions?.TakeBack(ShieldFades);
        });
    }

    private static void ShowLayer(Vital layer, ProgressBar bar, Label text)
    {
        bar.Value = layer.Share;
        text.Text = $"+{Vital.Whole(layer.Value)}";
        bar.Object.Active = layer.Max > 0;
    }
}
