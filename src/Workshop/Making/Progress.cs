using System.Diagnostics;

namespace Foothold.Workshop.Making;

/// <summary>Shows how far a run is and how long it will take: as a bar in a terminal, as a line now and then in a log.</summary>
sealed class Progress(TextWriter log, IReadOnlyCollection<Job> jobs)
{
    const int BarLength = 24;

    /// <summary>Until more is known, each core is expected to do its share in this time.</summary>
    const double SecondsAssumed = 20;

    static readonly TimeSpan logInterval = TimeSpan.FromSeconds(10);

    readonly bool isWatched =
        ReferenceEquals(log, Console.Out) && !Console.IsOutputRedirected && Environment.GetEnvironmentVariable("TERM") != "dumb";
    readonly double work = jobs.Sum(job => job.Seconds);
    readonly Stopwatch clock = Stopwatch.StartNew();
    TimeSpan lastShown;
    int barWidth;
    int done;
    double workDone;

    public TimeSpan Elapsed => clock.Elapsed;

    public void Add(Job finished)
    {
        lock (log)
        {
            done++;
            workDone += finished.Seconds;
        }
    }

    /// <summary>Called several times a second.</summary>
    public void Show()
    {
        lock (log)
        {
            var bar = (int)(BarLength * workDone / work);
            var state = $"{done} of {jobs.Count}, {TimeLeft()}";
            if (isWatched)
                Overwrite($"[{new string('#', bar)}{new string('.', BarLength - bar)}] {state}");
            else if (clock.Elapsed - lastShown > logInterval)
            {
                lastShown = clock.Elapsed;
                log.WriteLine(state);
            }
        }
    }

    /// <summary>Writes a line of its own.</summary>
    public void Write(string line)
    {
        lock (log)
        {
            if (barWidth > 0)
                Overwrite("");
            log.WriteLine(line);
        }
    }

    void Overwrite(string bar)
    {
        log.Write($"\r{bar.PadRight(barWidth)}{(bar.Length == 0 ? "\r" : "")}");
        barWidth = bar.Length;
    }

    string TimeLeft()
    {
        var speed = (workDone + SecondsAssumed * Environment.ProcessorCount) / (clock.Elapsed.TotalSeconds + SecondsAssumed);
        var seconds = (work - workDone) / speed;
        return seconds switch
        {
            < 10 => "a few seconds left",
            < 90 => $"about {Math.Ceiling(seconds / 10) * 10} seconds left",
            _ => $"about {Math.Ceiling(seconds / 60)} minutes left",
        };
    }
}
