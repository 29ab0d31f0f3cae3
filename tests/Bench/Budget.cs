namespace Bench;

/// <summary>A limit and the cases that are held against it. Each case is printed as it comes, and the worst beside the limit at the end.</summary>
internal sealed class Budget(string what, double most, string unit) : IDisposable
{
    /// <summary>Marks a line as a detail.</summary>
    public const string Indent = "      ";

    private readonly List<(double Value, string Where, string Note)> _cases = [];

    public void Add(string where, double value, string note = "")
    {
        _cases.Add((value, where, note));
        Console.WriteLine($"{Indent}{what}, {where}: {value:0.##} {unit}  {note}");
    }

    public void Dispose()
    {
        if (_cases.Count == 0)
        {
            Console.WriteLine($"NONE  {what}: not measured");
            return;
        }

        var over = _cases.Where(one => one.Value > most).OrderByDescending(one => one.Value).ToList();
        var (value, where, note) = _cases.MaxBy(one => one.Value);
        Console.WriteLine($"{(over.Count == 0 ? "ok  " : "OVER")}  {what,-44} {value,7:0.##} of {most,4} {unit,-5}  {where}{(note == "" ? "" : "; ")}{note}");
        if (over.Count > 1)
            Console.WriteLine($"   +  {over.Count} of {_cases.Count} are over: {string.Join(", ", over.Select(one => $"{one.Where} {one.Value:0.##}"))}");
    }
}
