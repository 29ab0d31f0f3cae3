namespace Quendal.Meta;

/// <summary>Listens to a service. One that the scene lacks when the quest is activated is never listened to.</summary>
internal abstract class ServiceQuestConditionHandler<TService> : BaseQuestConditionHandler where TService : class
{
    private TService? _service;

    protected abstract void Subscribe(TService service);

    protected abstract void Unsubscribe(TService service);

    protected sealed override void Subscribe()
    {
        _service = Services.Get<TService>();
        if (_service is not null)
            Subscribe(_service);
    }

    protected sealed override void Unsubscribe()
    {
        if (_service is not null)
            Unsubscribe(_service);
        _service = null;
    }
}
