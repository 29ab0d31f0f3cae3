using Quendal.Core;

namespace Quendal.UI;

internal sealed class HeroVitalsView : BaseView
{
    /// <summary>The golden bar runs out without a blow, and from this share on the player sees it.</summary>
    private const float SeenToFade = 0.85f;

    internal required ProgressBar _health, _armor, _holyShield;

    /// <summary>At the end of his health: what is cracked of it.</summary>
    internal required ProgressBar _cracks;

    /// <summary>Reaches as far as his health will once the room is won.</summary>
    internal required Image _coming;

    /// <summary>Told the key of what there is to say about either; null for nothing.</summary>
    internal required Action<string?> _explained;

    internal required Label _healthText, _armorText, _holyShieldText;

    [Controller(localTransform: true)] internal HeroVitalsController _controller = null!;

    [Controller] internal CaptionController? _captions;

    protected override void Initialize()
    {
        Bind(_controller.Health, health =>
        {
            _health.Value = health.Share * (1 - health.Cracked);
            _cracks.Value = health.Cracked;
            _coming.Fill = health.Coming > 0 ? Math.Min((health.Value + health.Coming) / health.Max, 1) * (1 - health.Cracked) : 0;
            _explained(health.Coming > 0 ? "ui/help_wounds" : health.Cracked > 0 ? "ui/help_cracks" : null);
            _healthText.Text = $"{Vital.Whole(health.Value)} / {Vital.Whole(health.Max)}";
        });
        Bind(_controller.Armor, armor => ShowLayer(armor, _armor, _armorText));
        Bind(_controller.HolyShield, shield =>
        {
            ShowLayer(shield, _holyShield, _holyShieldText);
            if (shield.Share is > 0 and < SeenToFade)
                _captions?.Tell("combat/shield_fades", CaptionWeight.Aside);
        });
    }

    private static void ShowLayer(Vital layer, ProgressBar bar, Label text)
    {
        bar.Value = layer.Share;
        text.Text = $"+{Vital.Whole(layer.Value)}"; // the number over his head has it added
        bar.Object.Active = layer.Max > 0;
    }
}
