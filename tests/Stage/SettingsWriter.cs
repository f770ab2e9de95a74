using System.Runtime.CompilerServices;
using Foothold.Stage;

namespace Foothold.Tests;

/// <summary>Lets this program write settings without end, so that a test can kill it while it does.</summary>
static class SettingsWriter
{
    /// <summary>Runs before any test. In a process that was started for writing, it never returns.</summary>
    [ModuleInitializer]
    internal static void WriteForEver()
    {
        if (Environment.GetEnvironmentVariable("FOOTHOLD_WRITE_SETTINGS") is not { } folder)
            return;
        var settings = new Settings(new(folder));
        for (var i = 0; ; i++)
        {
            settings.SetText("long", new string((char)('a' + i % 26), 2000));
            settings.SetInt("number", i);
            settings.SetInt("again", i);
            settings.Flush();
            if (i == 0)
                Console.WriteLine("writing");
        }
    }
}
