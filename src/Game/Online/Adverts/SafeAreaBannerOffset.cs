using Quendal.Core;

namespace Quendal.Online;

/// <summary>Keeps the scene's screens below the advert banner while that is shown.</summary>
[ExecutionOrder(-1)]
internal sealed class SafeAreaBannerOffset : SafeAreaContentOffetProvidet
{
    /// <summary>Reserves the space even without a banner, for testing.</summary>
    internal bool _test;

    private Vector2 _screen;

    /// <summary>In pixels.</summary>
    public static int BannerHeight
    {
        get
        {
            var scale = Screen.DotsPerInch / 160;
            return (int)(scale * (Screen.Size.X / scale >= 720 ? 90 : 50));
        }
    }

    protected override void WhenCreated()
    {
        foreach (var content in World.All<SafeAreaContent>(inactiveToo: true))
            content.OffsetProviders.Add(this);
        Advertisement.Instance.OnBannerDisplayStateChanged += Apply;
    }

    /// <summary>Updates in the first frame and whenever the window's size changes, since the content's anchors are shares of that size.</summary>
    protected override void EachFrame()
    {
        if (_screen == Screen.Size)
            return;
        _screen = Screen.Size;
        Apply(Advertisement.Instance.IsBannerDisplayed);
    }

    protected override void WhenDestroyed()
    {
        if (Advertisement.IsCreated)
            Advertisement.Instance.OnBannerDisplayStateChanged -= Apply;
    }

    /// <summary>What lies in the window's own unsafe strip is not counted twice.</summary>
    private void Apply(bool displayed)
    {
        var covered = MathF.Ceiling(BannerHeight - (Screen.Size.Y - Screen.SafeArea.Max.Y));
        Offset = new Margins(0, displayed || _test ? MathF.Max(0, covered) : 0, 0, 0);
        NotifyChange();
    }
}
