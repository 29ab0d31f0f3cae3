namespace Quendal.Content;

/// <summary>The state of a reward on its way to being claimed.</summary>
public enum ClaimState { Locked, Advert, Ready, Taken }
