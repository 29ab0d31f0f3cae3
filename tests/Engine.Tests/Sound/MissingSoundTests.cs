/*
 * Plays an effect twice and a song once, neither with a recipe, and expects one line for each name
 * rather than for each attempt, with the source left not playing.
 */
namespace Engine.Tests;

public class MissingSoundTests
{
    [Fact]
    public void A_sound_without_a_recipe_stops_nobody_and_is_told_once()
    {
        using var host = new TestHost();
        host.ExpectError("stays silent");
        var source = World.Add(new SceneObject()).Add<SoundSource>();
        var effect = new SoundEffect("no such sound");

        source.PlayOnce(effect);
        source.PlayOnce(effect);
        source.Clip = new SongClip("no such song");
        source.Play();
        host.Step();

        Assert.False(source.IsPlaying);
        Assert.Equal(2, host.Lines.Count(line => line.Contains("stays silent")));
    }
}
