using System.Text;
using Xunit;

namespace Foothold.Tests;

/// <summary>The log of a single test, which is only printed if the test fails.</summary>
sealed class TestLog : TextWriter
{
    public override Encoding Encoding => Encoding.UTF8;

    public override void WriteLine(string? line)
    {
        try
        {
            TestContext.Current.TestOutputHelper?.WriteLine(line ?? "");
        }
        catch (InvalidOperationException)
        {
            // The test has ended, but a request is still under way
        }
    }
}
