namespace Quendal.Content;

/// <summary>Colours of a hero's clothes: two main tones, what lies under them, the accent, and the rim of hood or helmet.</summary>
internal sealed record HeroLook(string Main, string Dark, string Light, string Accent, string Rim);
