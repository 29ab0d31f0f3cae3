namespace Quendal.UI;

/// <summary>A button below an altar's cards that pays for the chosen one in one currency.</summary>
/// <param name="ReadOut">The price; hidden while it is 0.</param>
/// <param name="TutorialMark">The hand that points a new player to it.</param>
internal sealed record AltarPayButton(Button Button, Label ReadOut, SceneObject TutorialMark);
