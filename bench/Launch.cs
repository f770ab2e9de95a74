using System.Diagnostics;

namespace Foothold.Bench;

/// <summary>The time from the command to the first picture, with an empty data folder.</summary>
static class Launch
{
    const int Runs = 5;

    public static void Report(string content)
    {
        var folder = Directory.CreateTempSubdirectory("foothold-bench-");
        var journey = Path.Combine(folder.FullName, "first.txt");
        File.WriteAllText(journey, "shot first");
        var times = new List<double>();
        for (var run = 0; run < Runs; run++)
        {
            var began = Stopwatch.GetTimestamp();
            using var game = Process.Start(
                new ProcessStartInfo(
                    Path.Combine(AppContext.BaseDirectory, "foothold"),
                    ["--journey", journey, "--shots", folder.FullName, "--size", "1280x720", "--content", content]
                )
                {
                    RedirectStandardOutput = true,
                }
            )!;
            game.WaitForExit();
            times.Add(Stopwatch.GetElapsedTime(began).TotalSeconds);
        }
        folder.Delete(recursive: true);
        Console.WriteLine($"from start to first picture and exit: {times.Min():0.00} s (limit 1.5)");
    }
}
