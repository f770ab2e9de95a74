namespace Foothold.Client;

/// <summary>Computes where inaccurate shots land.</summary>
static class Aiming
{
    /// <summary>Returns a random place in a square of this size around the target.</summary>
    public static Vector3 Scatter(this Vector3 position, float size)
    {
        var dice = World.Current.Dice;
        var x = dice.Between(-size / 2, size / 2);
        return position + new Vector3(x, 0, dice.Between(-size / 2, size / 2));
    }
}
