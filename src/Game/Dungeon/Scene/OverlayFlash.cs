namespace Quendal.Dungeon;

/// <summary>How strongly an overlay is seen: flashes that fade, or a pulse for as long as a warning holds. A flash that comes meanwhile waits.</summary>
internal sealed class OverlayFlash(float duration, float intensity, float speed, float least)
{
    private float _flash;

    public bool IsWarning { get; set; }

    /// <summary>How often the pulse has been at its strongest since the clock began.</summary>
    public int Pulses => (int)((Clock.Time * speed + 1) / 2);

    public void Flash() => _flash = Math.Max(intensity, Math.Min(1, _flash + intensity));

    /// <summary>Call once a frame; returns 0 when nothing is to be seen.</summary>
    public float Next()
    {
        if (IsWarning)
        {
            var wave = Clock.Time * speed % 2;
            return least + (1 - least) * (1 - MathF.Abs(wave - 1));
        }

        var amount = _flash;
        _flash = Math.Max(0, _flash - Clock.Delta / duration);
        return amount;
    }
}
