namespace Quendal.Meta;

/// <summary>Something that somebody in the town tells with the player's full attention.</summary>
/// <param name="Title">What it is about. This and <paramref name="Text"/> are text keys.</param>
internal sealed record TownTale(TownVoice Voice, string Title, string Text);
