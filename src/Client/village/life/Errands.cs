namespace Foothold.Client;

/// <summary>Sends an engineer from one job to the next, along the cells of the field.</summary>
public sealed class Errands : Component
{
    const float Speed = 1.1f;
    const float MinSideways = 0.1f;

    /// <summary>The places where the engineer works: each lies due north, east, south or west of the one before.</summary>
    public Vector3[] places = [];
    public RandomRange work = new(5, 9);

    protected override void OnStarted() => Run(Round(Object.Require<Bg_EngineerState>()));

    IEnumerator<Wait> Round(Bg_EngineerState engineer)
    {
        Object.Position = places[0];
        for (var i = 1; ; i = (i + 1) % places.Length)
        {
            var direction = places[i] - Object.Position;
            var (walk, toil) = Towards(direction, engineer);
            walk();
            yield return World.Tweens.Position(Object).To(places[i], direction.Length() / Speed, Ease.Linear);
            toil();
            yield return Wait.Seconds(work.Draw(World.CosmeticDice));
        }
    }

    static (Action Walk, Action Work) Towards(Vector3 direction, Bg_EngineerState engineer)
    {
        if (direction.X > MinSideways)
            return (engineer.walkN, engineer.workN);
        if (direction.X < -MinSideways)
            return (engineer.walkS, engineer.workS);
        return direction.Z < 0 ? (engineer.walkE, engineer.workE) : (engineer.walkW, engineer.workW);
    }
}
