namespace Foothold.Client;

/// <summary>Signs on the ground that only the player sees.</summary>
static class BattleMarks
{
    /// <summary>Under each soldier of a chosen squad.</summary>
    public static readonly Template Chosen = new("FX/Chosen", root => root.Add<GroundMark>(ring => (ring.Shape, ring.Line, ring.Width) = (GroundMark.Circle(0.55f), Look.Brass, 0.1f)));
}
