namespace Quendal.Content;

/// <summary>How far a reward is from being the player's.</summary>
public enum ClaimState { Locked, Advert, Ready, Taken }
