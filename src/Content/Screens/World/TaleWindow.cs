/*
 * Builds the window for a townsman's tale: a speech frame with his portrait, name, title and
 * words. TaleView gets Show as its _speaker; called with a voice, it fills in portrait and name
 * and hides that person's figure in the scene, as he now stands large in the window. The variable
 * before, captured by Show, keeps the hidden figure so that the next call can bring it back.
 */
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>One of the townspeople speaks, large, with the town in sight behind him.</summary>
internal static class TaleWindow
{
    private const float Side = 520;

    /// <summary>
    /// The portraits are made once, when this table is set up. Show looks a voice up by index, so
    /// one without an entry throws.
    /// </summary>
    private static readonly Dictionary<TownVoice, (Figure Body, Sprite Face, string Name)> Speakers = new()
    {
        [TownVoice.OldLamplighter] = (TownspeopleModels.OldLamplighter, Face(TownspeopleModels.OldLamplighter), "town/name_old_lamplighter"),
        [TownVoice.Smith] = (TownspeopleModels.Smith, Face(TownspeopleModels.Smith), "town/name_smith"),
        [TownVoice.Trader] = (TownspeopleModels.Trader, Face(TownspeopleModels.Trader), "town/name_trader"),
        [TownVoice.Child] = (TownspeopleModels.Child, Face(TownspeopleModels.Child), "town/name_child"),
        [TownVoice.Miner] = (TownspeopleModels.Miner, Face(TownspeopleModels.Miner), "town/name_miner"),
        [TownVoice.Baker] = (TownspeopleModels.Baker, Face(TownspeopleModels.Baker), "town/name_baker"),
    };

    public static Node Build()
    {
        var face = Kit.Picture(null, Side);
        var name = Kit.Tag("", Tones.Teal, 60);
        var title = Kit.Words("", Fonts.Heading, Color.White, Align.Left);
        var words = Kit.Words("", Fonts.Speech, Tones.Text, Align.TopLeft);
        FigureControl? before = null;
        var frame = Kit.Speech(title.Put((450, 44, 960, 60), (40, 92, 920, 60)),
            face.Put((-30, 296 - Side, Side, Side), (-20, 6 - Side, Side, Side)),
            name.At(Anchor.TopLeft, 440, 28),
            words.Put((450, 108, 980, 180), (40, 160, 936, 260)),
            Kit.PressOn().At(Anchor.Bottom, 0, -66));
        var view = new TaleView
        {
            _title = title.Label.Localized(),
            _text = words.Label.Localized(),
            _speaker = Show,
        };
        return Parts.Window(MainMenuWindows.Tale, frame, new TaleController(), view);

        // whoever speaks has stepped up from his place before the gate
        void Show(TownVoice? voice)
        {
            // The body returns only if its press node is active in the scene now. This comes
            // before the search, so a null voice just restores, and the same speaker twice is
            // shown, then hidden again.
            before.OrNull()?.Body.Active = before!.Object.ActiveInScene;
            before = null;
            if (voice is null)
                return;
            (var body, face.Image.Sprite, var key) = Speakers[voice.Value];
            // Matched by the name of the look, which TownPeople puts on the body; without a match
            // nobody is hidden.
            before = World.All<FigureControl>().Find(person => person.Body.Name == body.Name);
            before?.Body.Active = false;
            name.Label.Localized(key);
            Motions.Swell(face, 1.06f);
        }
    }

    private static Sprite Face(Figure body) =>
        new Portrait(body) { Centre = new Vector3(0, 1.1f, 0), Size = 1.3f, Yaw = 20 }.ToSprite($"{body.Name}'s face", Side);
}
