using System.Runtime.CompilerServices;
using Foothold.Stage;

namespace Foothold.Tests;

static class SettingsWriter
{
    /// <summary>Runs before any test: a process that was started only for writing does nothing else.</summary>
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
