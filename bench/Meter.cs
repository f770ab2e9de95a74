using System.Diagnostics;

namespace Foothold.Bench;

/// <summary>Measures the duration of frames, and prints it with its limit.</summary>
static class Meter
{
    /// <summary>The frames before a measurement, in which the runtime still optimises code. That would count as work.</summary>
    const int Warm = 600;
    const int Counted = 300;

    /// <summary>The frames in which the consequences of an event are looked for.</summary>
    const int After = 60;

    /// <summary>Repeats a frame, and prints the median time, the worst one, and the memory allocated per frame.</summary>
    public static void Frames(string what, Action frame, double limit = 16, int bytes = 2000)
    {
        for (var i = 0; i < Warm; i++)
            frame();
        var times = new double[Counted];
        using var me = Process.GetCurrentProcess();
        var memory = GC.GetTotalAllocatedBytes(precise: true);
        var work = me.TotalProcessorTime;
        for (var i = 0; i < Counted; i++)
        {
            var began = Stopwatch.GetTimestamp();
            frame();
            times[i] = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        }
        memory = GC.GetTotalAllocatedBytes(precise: true) - memory;
        me.Refresh();
        // Other processes make a frame take longer, but hardly change the CPU time it uses
        work = me.TotalProcessorTime - work;
        Array.Sort(times);
        Console.WriteLine(
            $"{what}: median {times[Counted / 2]:0.0} ms (limit {limit}), worst {times[^1]:0.0} ms (limit 50), {memory / Counted} bytes a frame (limit {bytes}), {work.TotalMilliseconds / Counted:0.0} ms of work for all cores"
        );
    }

    /// <summary>Prints the time of the longest frame after an event. The first one includes the event itself.</summary>
    public static void Worst(string what, Action happens, Action frame)
    {
        var worst = TimeSpan.Zero;
        for (var i = 0; i < After; i++)
        {
            var began = Stopwatch.GetTimestamp();
            if (i == 0)
                happens();
            frame();
            if (Stopwatch.GetElapsedTime(began) is var time && time > worst)
                worst = time;
        }
        Console.WriteLine($"{what}: worst frame {worst.TotalMilliseconds:0.0} ms (limit 50)");
    }
}
