namespace Quendal.Core;

/// <summary>How far a scene's start-up is; it only ever rises.</summary>
public enum WorkflowState
{
    Unstarted,
    Started,
    ModelInitializing,
    ModelInitialized,
    ControllersInitializing,
    ControllersInitialized,
    ViewsInitializing,
    ViewsInitialized,
    ViewsShowing,
    ViewsShowed,
    Done,
}
