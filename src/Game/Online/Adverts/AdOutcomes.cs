namespace Quendal.Online;

/// <summary>Whom to tell how the show of an advert ended.</summary>
internal readonly record struct AdOutcomes(Action? Finished, Action? Skipped, Action? Failed);
