namespace Foothold.Workshop.Art.Models;

/// <summary>What a soldier is doing, and the frame of it.</summary>
public readonly record struct Stance(Act Act, int Frame = 0)
{
    public static int Frames(Act act) =>
        act switch
        {
            Act.Walk => 6,
            Act.Fire => 3,
            Act.Fall => 4,
            _ => 1,
        };

    public static IEnumerable<Stance> All() =>
        Enum.GetValues<Act>().SelectMany(act => Enumerable.Range(0, Frames(act)).Select(frame => new Stance(act, frame)));
}
