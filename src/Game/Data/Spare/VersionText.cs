/*
 * Writes the host's version into a label when created.
 */
namespace Quendal.Data;

internal sealed class VersionText : Component
{
    internal required Label Version { get; set; }

    protected override void WhenCreated() => Version.Text = $"Version {Host.Version}";
}
