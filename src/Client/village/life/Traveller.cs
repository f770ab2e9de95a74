namespace Foothold.Client;

/// <summary>Moves a boat or a truck along its path to the end and back. It stays a while at either end.</summary>
public sealed class Traveller : Component
{
    const double FarewellSeconds = 4;

    public Vector3[] way = [];

    /// <summary>The speed, in units per second.</summary>
    public float speed = 2;

    /// <summary>The seconds spent at home, where the path begins.</summary>
    public RandomRange stay = 10;

    /// <summary>The seconds spent at the far end.</summary>
    public RandomRange away = 10;

    /// <summary>Active while the traveller is at home.</summary>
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
            yield return Wait.Seconds(stay.Draw(World.CosmeticDice));
            sounds?.Ready();
            yield return Wait.Seconds(FarewellSeconds);
            sounds?.Takeoff();
            if (atHome is not null)
                atHome.Active = false;
            yield return Follow(way);
            yield return Wait.Seconds(away.Draw(World.CosmeticDice));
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
