namespace Quendal.Content;

/// <summary>Colours that tell creatures of one build apart: one loud main colour, its shadow and its light side, and what glows.</summary>
internal sealed record CreatureLook(string Main, string Dark, string Light, string Accent, string Glow);
