namespace Quendal.Abilities;

// unfinished
/// <summary>The hero aims while he moves and casts when he stops.</summary>
internal sealed class PlayerAbilitiesModule : BaseAbilitiesModule;
