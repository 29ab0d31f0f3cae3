namespace Quendal.Content;

/// <summary>Colours of a hero's clothes: two main tones, what lies under them, the accent, and the rim of hood or helmet.</summary>
/// <param name="Cape">Null for the guild's own colour.</param>
/// <param name="HasLights">Little lamps hang on the hems.</param>
internal sealed record HeroLook(string Main, string Dark, string Light, string Accent, string Rim, string? Cape = null, bool HasLights = false);
