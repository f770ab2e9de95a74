using System.Diagnostics;
using Foothold.Stage;

namespace Foothold.Bench;

/// <summary>150 people constantly walking between 40 of 81 buildings; every two seconds a building falls.</summary>
static class March
{
    const int People = 150;
    const int Goals = 40;
    const int Across = 9;
    const int Steps = 5000;
    const int Runs = 20;

    /// <summary>
    /// Every run is identical, so the fastest time for each step is the true one; the rest is other processes, or compilation.
    /// The worst steps are those in which a building falls and many paths have to be found again.
    /// </summary>
    public static void Report()
    {
        var times = Enumerable.Repeat(double.MaxValue, Steps).ToArray();
        for (var run = 0; run < Runs; run++)
            Walk(times);
        Console.WriteLine(
            $"{People} people on their way: average {times.Average():0} us a step (limit 100), worst {times.Max():0} us (limit 500)"
        );
    }

    static void Walk(double[] times)
    {
        using var world = new World { Walkers = new(-20, -14, 80) };
        var dice = new Dice(7);
        var buildings = Enumerable
            .Range(0, Across * Across)
            .Select(i =>
                Stand<Obstacle>(
                    2 + i % Across * 6,
                    2 + i / Across * 6,
                    building => building.Size = new(dice.Between(2, 6), 1, dice.Between(2, 6))
                )
            )
            .ToArray();
        var walkers = Enumerable
            .Range(0, People)
            .Select(i => Stand<Walker>(-14 + i % 10, i / 10 * 3, walker => walker.Speed = dice.Between(1f, 2.7f)))
            .ToArray();
        for (var step = 0; step < Steps; step++)
        {
            if (step % 100 == 0)
                buildings[step / 100 * 7 % buildings.Length].Enabled = false;
            foreach (var walker in walkers)
                if (walker.Destination is null || walker.Remaining < 0.5f)
                    walker.Destination = buildings[dice.Between(0, Goals) * 2].Object.Position;
            var began = Stopwatch.GetTimestamp();
            world.Advance(Clock.Step);
            times[step] = Math.Min(times[step], Stopwatch.GetElapsedTime(began).TotalMicroseconds);
        }
    }

    static T Stand<T>(float x, float z, Action<T> set)
        where T : Component, new() => new SceneObject(typeof(T).Name) { Position = new(x, 0, z) }.Add(set);
}
