namespace Foothold.Client;

/// <summary>Where an inaccurate shot goes.</summary>
static class Aiming
{
    /// <summary>A random place in a square of this size around a place.</summary>
    public static Vector3 Scatter(this Vector3 position, float size)
    {
        var dice = World.Current.Dice;
        var x = dice.Between(-size / 2, size / 2);
        return position + new Vector3(x, 0, dice.Between(-size / 2, size / 2));
    }
}
