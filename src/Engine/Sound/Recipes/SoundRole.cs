namespace Quendal.Engine.Synthesis;

/// <summary>
/// How loud a kind of sound is: loudness in LUFS (effects count by their loudest 200 ms, music as a whole) and highest peak in dB.
/// The synthesiser sets both, so recipes need only trim.
/// </summary>
internal sealed record SoundRole(double Loudness, double Peak);
