namespace Quendal.Online;

/// <summary>What follows from comparing the save on this machine with the cloud's.</summary>
public enum DataConflictResult { None, CreateNewSave, UseLocalData, UseCloudData, ManualResolve }
