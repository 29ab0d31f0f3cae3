namespace Quendal.Engine;

/// <summary>How a task is getting on.</summary>
public enum BehaviourStatus { Inactive = 0, Failure = 1, Success = 2, Running = 3 }
