namespace Foothold.Client;

/// <summary>Sends an engineer from one piece of work to the next. He walks along the cells, and works where he arrives.</summary>
public sealed class Errands : Component
{
    const float Speed = 1.1f;

    /// <summary>Corners of his round: each lies north, east, south or west of the last one.</summary>
    public Vector3[] places = [];
    public Between work = new(5, 9);

    protected override void OnStarted() => Run(Round(Object.Need<Bg_EngineerState>()));

    IEnumerator<Wait> Round(Bg_EngineerState engineer)
    {
        Object.Position = places[0];
        for (var i = 1; ; i = (i + 1) % places.Length)
        {
            var way = places[i] - Object.Position;
            var length = Vector3.Distance(places[i], Object.Position);
            var (walk, toil) = (way.X, way.Z) switch
            {
                (> 0.1f, _) => ((Action)engineer.walkN, (Action)engineer.workN),
                (< -0.1f, _) => (engineer.walkS, engineer.workS),
                (_, < 0) => (engineer.walkE, engineer.workE),
                _ => (engineer.walkW, engineer.workW),
            };
            walk();
            yield return World.Tweens.Position(Object).To(places[i], length / Speed, Ease.Linear);
            toil();
            yield return Wait.Seconds(work.Draw(World.Effects));
        }
    }
}
