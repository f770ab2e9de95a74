namespace Foothold.Client;

/// <summary>Where a shot goes that isn't exact.</summary>
static class Aiming
{
    /// <summary>Somewhere in a square of that size around a place.</summary>
    public static Vector3 Scatter(this Vector3 place, float size)
    {
        var dice = World.Current.Dice;
        var x = dice.Between(-size / 2, size / 2);
        return place + new Vector3(x, 0, dice.Between(-size / 2, size / 2));
    }
}
