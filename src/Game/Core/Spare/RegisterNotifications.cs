using System.Collections;

namespace Quendal.Core;

/// <summary>Asks the player once whether reminders are welcome, and waits for the answer.</summary>
internal sealed class RegisterNotifications : BaseWorkflowComponent
{
    public override IEnumerator IE_Execute()
    {
        if (!Notifications.IsAuthorizationNotRequested)
            yield break;
        var answered = false;
        Notifications.Instance.RequestAuthorization(() => answered = true);
        while (!answered)
            yield return null;
    }
}
