using Quendal.Core;

namespace Quendal.UI;

/// <summary>Where a hint's picture and words are written.</summary>
internal sealed record HintFace(Image Icon, LocalizeText Title, LocalizeText Text);
