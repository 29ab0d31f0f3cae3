namespace Quendal.Online;

/// <summary>The callbacks for the three ways in which an advert can end.</summary>
internal readonly record struct AdOutcomes(Action? Finished, Action? Skipped, Action? Failed);
