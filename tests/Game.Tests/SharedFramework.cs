/*
 * Makes xUnit run the test cases strictly in turn. The assembly attribute names the framework,
 * which creates an Executor, which hands the cases to a Runner. The Runner replaces the scheduling
 * of collections with a loop that awaits one case before it starts the next. A case runs only if
 * Claims.Take grants it, which is how several processes divide the tests.
 */
using System.Reflection;
using Playing;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestFramework("Game.Tests.SharedFramework", "Game.Tests")]

namespace Game.Tests;

/// <summary>Runs one test after the other, since the engine's clocks, dice and log are one for a process; but several processes may share the tests.</summary>
public sealed class SharedFramework(IMessageSink messages) : XunitTestFramework(messages)
{
    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assembly) => new Executor(assembly, SourceInformationProvider, DiagnosticMessageSink);

    private sealed class Executor(AssemblyName assembly, ISourceInformationProvider sources, IMessageSink diagnostics)
        : XunitTestFrameworkExecutor(assembly, sources, diagnostics)
    {
        protected override async void RunTestCases(IEnumerable<IXunitTestCase> tests, IMessageSink messages, ITestFrameworkExecutionOptions options)
        {
            using var runner = new Runner(TestAssembly, tests, DiagnosticMessageSink, messages, options);
            await runner.RunAsync();
        }
    }

    private sealed class Runner(
        ITestAssembly assembly, IEnumerable<IXunitTestCase> tests, IMessageSink diagnostics, IMessageSink messages, ITestFrameworkExecutionOptions options)
        : XunitTestAssemblyRunner(assembly, tests, diagnostics, messages, options)
    {
        protected override async Task<RunSummary> RunTestCollectionsAsync(IMessageBus bus, CancellationTokenSource cancellation)
        {
            var summary = new RunSummary();
            // Where is lazy, so a case is claimed only when the loop reaches it. Turning the
            // claims into a list first would let one process take all that are free at once.
            foreach (var test in TestCases.Where(test => Claims.Take(test.UniqueID)))
                summary.Aggregate(await RunTestCollectionAsync(bus, test.TestMethod.TestClass.TestCollection, [test], cancellation));
            return summary;
        }
    }
}
