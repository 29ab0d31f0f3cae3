namespace Quendal.Engine;

/// <summary>
/// The external services: store, adverts, cloud and so on. On the desktop they are stand-ins of our own; they answer in a later frame, never inside the call.
/// </summary>
public static class Outside
{
    static Outside()
    {
        Begin();
        Statics.OnReset(Begin);
    }

    public static IAdverts Adverts { get; set; } = null!;

    public static IAdvertConsent Consent { get; set; } = null!;

    public static IStore Store { get; set; } = null!;

    public static IRemoteSettings Remote { get; set; } = null!;

    public static ICloudStore Cloud { get; set; } = null!;

    public static ISignIn SignIn { get; set; } = null!;

    public static IAnalytics Analytics { get; set; } = null!;

    public static INotifications Notifications { get; set; } = null!;

    public static IStorePage StorePage { get; set; } = null!;

    public static IOverlay Overlay { get; set; } = null!;

    public static INetwork Network { get; set; } = null!;

    public static IHaptics Haptics { get; set; } = null!;

    private static void Begin()
    {
        var cloud = new FolderCloud();
        Adverts = new PanelAdverts();
        Consent = new LocalConsent();
        Store = new SimulatedStore();
        Remote = new ShippedSettings();
        Cloud = cloud;
        SignIn = cloud;
        Analytics = new FileAnalytics();
        Notifications = new RecordedNotifications();
        StorePage = new NoStorePage();
        Overlay = new TextOverlay();
        Network = new MachineNetwork();
        Haptics = new NoHaptics();
    }
}
