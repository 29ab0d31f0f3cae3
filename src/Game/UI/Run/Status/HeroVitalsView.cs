using Quendal.Core;

namespace Quendal.UI;

internal sealed class HeroVitalsView : BaseView
{
    internal required ProgressBar _health, _armor, _holyShield;
    internal required Label _healthText, _armorText;

    [Controller(localTransform: true)] internal HeroVitalsController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Health, health =>
        {
            _health.Value = health.Share;
            _healthText.Text = $"{Vital.Whole(health.Value)} / {Vital.Whole(health.Max)}";
        });
        Bind(_controller.Armor, armor =>
        {
            _armor.Value = armor.Share;
            _armorText.Text = $"+{Vital.Whole(armor.Value)}"; // the number over his head has it added
            _armor.Object.Active = armor.Max > 0;
        });
        Bind(_controller.HolyShield, shield => _holyShield.Value = shield.Share);
    }
}
