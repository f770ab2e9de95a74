namespace Foothold.Client;

/// <summary>Goes its way to the end and back, and stays a while at both.</summary>
public sealed class Traveller : Component
{
    const double Farewell = 4;

    public Vector3[] way = [];

    /// <summary>Units a second.</summary>
    public float speed = 2;

    /// <summary>Seconds at home, where the way begins.</summary>
    public Between stay = 10;

    /// <summary>Seconds at its end.</summary>
    public Between away = 10;

    /// <summary>Active as long as it is at home.</summary>
    public SceneObject? atHome;
    public Bg_Ship? sounds;

    protected override void OnStarted()
    {
        if (way.Length > 1)
            Run(Travel());
    }

    IEnumerator<Wait> Travel()
    {
        Vector3[] home = [.. way.Reverse()];
        Object.Position = way[0];
        while (true)
        {
            yield return Wait.Seconds(stay.Draw(World.Effects));
            sounds?.Ready();
            yield return Wait.Seconds(Farewell);
            sounds?.Takeoff();
            if (atHome is not null)
                atHome.Active = false;
            yield return Follow(way);
            yield return Wait.Seconds(away.Draw(World.Effects));
            yield return Follow(home);
            sounds?.Landing();
            if (atHome is not null)
                atHome.Active = true;
        }
    }

    Tween Follow(Vector3[] through) => World.Tweens.Along(Object, through.AsSpan(1), LengthOf(through) / speed, Ease.Linear);

    public static float LengthOf(Vector3[] way)
    {
        var length = 0f;
        for (var i = 1; i < way.Length; i++)
            length += Vector3.Distance(way[i - 1], way[i]);
        return length;
    }
}
