namespace Foothold.Client;

/// <summary>Sends an engineer from one piece of work to the next. He walks along the cells, and works where he arrives.</summary>
public sealed class Errands : Component
{
    const float Speed = 1.1f;
    const float Aside = 0.1f;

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
            var (walk, toil) = Towards(way, engineer);
            walk();
            yield return World.Tweens.Position(Object).To(places[i], way.Length() / Speed, Ease.Linear);
            toil();
            yield return Wait.Seconds(work.Draw(World.Effects));
        }
    }

    static (Action Walk, Action Work) Towards(Vector3 way, Bg_EngineerState engineer)
    {
        if (way.X > Aside)
            return (engineer.walkN, engineer.workN);
        if (way.X < -Aside)
            return (engineer.walkS, engineer.workS);
        return way.Z < 0 ? (engineer.walkE, engineer.workE) : (engineer.walkW, engineer.workW);
    }
}
