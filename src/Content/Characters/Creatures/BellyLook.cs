/*
 * Follows the belly's events: a swallowed shot is heard and starts one coroutine that scales and
 * tints the body after the belly's fill until it is empty again or the creature dies, and a burst
 * shows stars.
 */
using System.Collections;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>A belly full of shots swells and glows, and shakes once it can hold no more.</summary>
internal sealed class BellyLook : BaseModule
{
    /// <summary>How much larger a full one is, how fast that is seen, and how it shakes.</summary>
    private const float Growth = 0.75f, Pace = 4, Shake = 0.06f, ShakePace = 45;

    private static readonly Color Glow = "#ff6a10b0";

    internal required SceneObject _graphicsParent;
    internal required SoundSource _voice;

    private BellyModule? _belly;
    private CreaturePaint? _paint;
    private AttributesModule? _attributes;
    private bool _swells;

    public override void Initialize()
    {
        base.Initialize();
        (_belly, _paint, _attributes) = (Controller.GetModule<BellyModule>(), Controller.GetModule<CreaturePaint>(), Controller.GetModule<AttributesModule>());
        Listen(_belly, Swallow, (it, h) => it.OnSwallowed += h, (it, h) => it.OnSwallowed -= h);
        Listen(_belly, Burst, (it, h) => it.OnPopped += h, (it, h) => it.OnPopped -= h);
    }

    private void Swallow()
    {
        _voice.PlayOnce(Sounds.Spit);
        // A running coroutine already follows the new fill; a second would write the same scale.
        if (!_swells)
            Run(IE_Swell());
    }

    private void Burst()
    {
        _paint?.Show(HitEffects.StarsBurst, _paint.Chest, _paint.Colour);
        _voice.PlayOnce(Sounds.StarsBurst);
    }

    private IEnumerator IE_Swell()
    {
        _swells = true;
        // Goes on while anything is still shown, so an emptied belly shrinks back smoothly, and
        // the last pass sets the scale to 1.
        for (var shown = 0f; _attributes is { IsAlive: true } && (shown > 0 || _belly!.Fill > 0);)
        {
            // Moves by at most 4 a second towards the fill: from empty to full takes a quarter of
            // a second.
            shown = Math.Clamp(_belly!.Fill, shown - Pace * Clock.Delta, shown + Pace * Clock.Delta);
            var shaking = _belly.IsFull ? Shake * MathF.Sin(Clock.Time * ShakePace) : 0;
            // A full belly is 1.75 times as large and shakes between 1.69 and 1.81.
            _graphicsParent.LocalScale = new Vector3(1 + Growth * shown + shaking);
            _paint?.Flash(Glow.Fade(shown));
            yield return null;
        }

        _swells = false;
    }
}
