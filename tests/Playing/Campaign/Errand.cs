namespace Playing;

/// <summary>One thing to do in town.</summary>
/// <param name="Name">Changes once the errand is done: "upgrade hero 1 from 4".</param>
internal sealed record Errand(string Name, Action Do);
