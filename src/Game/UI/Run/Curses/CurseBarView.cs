/*
 * Shows the corruption as a number, a maximum and a bar, with effects and a sound when the number
 * changes. The controller computes the values and raises flags that say what kind of change is
 * coming. This view reads those flags inside the change of Value, since the controller clears them
 * straight afterwards.
 */
using System.Globalization;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>Follows the corruption also while it is hidden. Survivor dungeons have no corruption.</summary>
internal sealed class CurseBarView : BaseView
{
    [Inject] internal MapDataModule? _mapDataModule;

    internal Label? _value, _maxValue;
    internal required ProgressBar _progressBar;
    internal List<Feedback> _inputCorruptionEffects = [], _inputCorruptionEffectsFromBuy = [], _cleanseCorruptionEffect = [];
    internal required SoundSource _audioSource;
    internal required SoundClip _incommingCorruptionSound;

    [Controller(localTransform: true)] internal CurseBarController _controller = null!;

    protected override void Initialize()
    {
        Listen(_controller.Value, UpdateValue);
        Listen(_controller.MaxValue, max => _maxValue?.Text = Whole(max));
        Listen(_controller.Progress, progress => _progressBar.Value = progress);
        // Written directly and not through UpdateValue, so that the starting number plays no
        // effect or sound.
        _value?.Text = Whole(_controller.Value.Value);
    }

    protected override void Showed()
    {
        base.Showed();
        if (_mapDataModule is { CurrentDungeon.Survivor: true })
            Hide();
        else
            _controller.RefreshCommand?.Invoke();
    }

    private static string Whole(float value) => MathF.Round(value).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The order of the checks matters: a cleanse that empties the meter also has the ignore flag
    /// set, and still plays its own effect because it is tested first.
    /// </summary>
    private void UpdateValue(float value)
    {
        _value?.Text = Whole(value);
        if (_controller.HandleCleanseCorruption)
        {
            _cleanseCorruptionEffect.ForEach(effect => effect.Play());
            return;
        }

        if (_controller.IgnoreIncommingCorruptionEffect)
            return;
        var effects = _controller.HandleBuyForCorruption ? _inputCorruptionEffectsFromBuy : _inputCorruptionEffects;
        effects.ForEach(effect => effect.Play());
        _audioSource.PlayOnce(_incommingCorruptionSound);
    }
}
