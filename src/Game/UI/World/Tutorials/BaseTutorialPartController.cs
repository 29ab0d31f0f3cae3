using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Plays the steps of one part of the tutorial, one after the other, when the service starts that part.</summary>
internal abstract class BaseTutorialPartController<T> : BaseController where T : BaseTutorialPart
{
    internal List<BaseTutorialStep> _steps = [];

    /// <summary>Says what the part is about, until its marker step is over.</summary>
    internal BaseView? _view;

    [Inject] internal TutorialService _tutorialService = null!;
    [Controller] internal TutorialHandController? _handController;

    private T? _part;
    private int _stepIndex = -1;
    private BaseTutorialStep? _currentStep;

    /// <summary>With this step the part is saved as done, so that it does not come again; the steps behind it still play.</summary>
    protected abstract BaseTutorialStep? Marker { get; }

    protected override void Initialize()
    {
        Listen(HandlePartStarted, h => _tutorialService.PartStarted += h, h => _tutorialService.PartStarted -= h);
        if (_handController is { } hand)
            Listen(GiveUp, h => hand.OnLost += h, h => hand.OnLost -= h);
    }

    /// <summary>Ends the part: the service outlives the scene, and would keep the back key blocked in the next one.</summary>
    protected override void Deinitialize()
    {
        if (_part is not null && _tutorialService.CurrentPart == _part)
            _tutorialService.CurrentPart = null;
    }

    protected virtual void Started()
    {
        _view?.Show();
        HandleNextStep();
    }

    protected virtual void HandleNextStep()
    {
        _currentStep?.OnCompleted -= HandleStepCompleted;
        if (_stepIndex + 1 >= _steps.Count)
        {
            _view?.Hide();
            _part?.Complete();
            return;
        }

        _currentStep = _steps[++_stepIndex];
        _currentStep.OnCompleted += HandleStepCompleted;
        _tutorialService.IsOffer = _currentStep._isOffer;
        _currentStep.Activate();
        OnStepActivated();
    }

    protected virtual void OnStepActivated() { }

    protected virtual void OnStepCompleted()
    {
        if (_currentStep != Marker)
            return;
        _view?.Hide();
        _part?.Done = true;
        SaveSystem.Save();
    }

    private void HandlePartStarted(BaseTutorialPart part)
    {
        if (part is not T own)
            return;
        _part = own;
        Started();
    }

    /// <summary>Gives the player his back key and page keys again. A part that is not done comes again with his next visit.</summary>
    private void GiveUp()
    {
        if (_part is null || _tutorialService.CurrentPart != _part || _currentStep is not { } step)
            return;
        step.OnCompleted -= HandleStepCompleted;
        step.Deactivate();
        _stepIndex--;
        _view?.Hide();
        _tutorialService.CurrentPart = null;
    }

    private void HandleStepCompleted()
    {
        OnStepCompleted();
        HandleNextStep();
    }
}
