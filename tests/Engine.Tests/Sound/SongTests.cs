/*
 * Checks songs from their score to the rendered sound: both versions of a song span the same bars,
 * the tail of a loop is carried over to its start, and chord names give the right bass and tones.
 */
using System.Text.Json;
using Quendal.Engine.Synthesis;

namespace Engine.Tests;

public class SongTests
{
    [Fact]
    public void Every_song_can_be_played_and_its_fight_version_has_the_same_bars()
    {
        var score = SoundLibrary.Songs;
        foreach (var (name, song) in score.Songs)
        {
            var calm = Arranger.Notes(score, song, false);
            var fight = Arranger.Notes(score, song, true);
            // Frames divided by the frames of one beat give the length in beats, so the last note
            // must begin within the final 2 * song.Beats of them.
            var bars = song.Frames / (song.SecondsOfBeat * Synth.Rate);
            Assert.InRange(calm.Max(n => n.Beat), bars - 2 * song.Beats, bars);
            Assert.InRange(fight.Max(n => n.Beat), bars - 2 * song.Beats, bars);
            Assert.Equal(song.HasFight, fight.Count > calm.Count);
            Assert.Equal(new SongClip(name).Seconds, new SongClip(name, fight: true).Seconds);
        }
    }

    [Fact]
    public void What_rings_past_the_end_of_a_song_is_heard_at_its_start()
    {
        var score = JsonSerializer.Deserialize<Score>("""
            {
              "instruments": { "bell": { "layers": [ { "wave": "bell", "decay": 1 } ] } },
              "songs": { "call": { "tempo": 240, "room": 0.3, "order": "A", "sections": { "A": { "chords": "C", "bell": ". . . C4" } } } }
            }
            """, SoundBook.Json)!;

        // At tempo 240 four beats last 4 * 60 / 240 = 1 second; the bell on the fourth begins at
        // 0.75 and its decay of 1 runs past the end.
        var call = Sequencer.Render(score, score.Songs["call"], false, new SoundRole(-28, -10));

        Assert.Equal(Synth.Rate, call.Frames);
        Assert.True(SoundCheck.Peak(call.ToArray().AsSpan(0, 2000)) > 0.1f * SoundCheck.Peak(call.ToArray()), "the bell rings on");
        Assert.True(SoundCheck.Seam(call) < 1.5, "without a click");
    }

    /// <summary>
    /// Tones are semitones above C, root first: Am7/G gives 9, 0, 4, 7, and the bass 7 is the G
    /// after the slash.
    /// </summary>
    [Theory]
    [InlineData("Am7/G", 7, new[] { 9, 0, 4, 7 })]
    [InlineData("F#dim", 6, new[] { 6, 9, 0 })]
    [InlineData("Bb", 10, new[] { 10, 2, 5 })]
    public void Chords_are_read_by_name(string name, int bass, int[] tones)
    {
        var chord = Chord.Named(name);
        Assert.Equal((bass, string.Join(' ', tones)), (chord.Bass, string.Join(' ', chord.Tones)));
    }
}
