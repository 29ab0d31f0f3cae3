namespace Quendal.Online;

/// <summary>Signs the player in to the platform's game services, and owns the cloud save.</summary>
internal sealed class MobileGameService
{
    private Action<bool>? _pendingSignIn;

    public MobileGameService(CloudSaveService cloudSaveService)
    {
        CloudSaveService = cloudSaveService;
        Outside.SignIn.StatusChanged += HandleStatus;
    }

    public CloudSaveService CloudSaveService { get; }

    /// <summary>Calls back with whether it worked, at once where there is nothing to wait for, and again at each later change.</summary>
    public void Authenticate(Action<bool> callback)
    {
        if (!Outside.SignIn.IsAvailable || Outside.SignIn.IsSignedIn)
        {
            callback(Outside.SignIn.IsAvailable);
            return;
        }

        _pendingSignIn = callback;
        Outside.SignIn.SignIn();
    }

    private void HandleStatus(SignInStatus status, string? player, string? error)
    {
        if (error is null)
            Log.Info($"Auth status: {status}");
        else
            Log.Warning($"Failed login with error : {error}");
        _pendingSignIn?.Invoke(error is null);
    }
}
