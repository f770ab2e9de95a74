namespace Foothold.Workshop.Art.Paint;

/// <summary>Changes the look of a surface at one spot.</summary>
public delegate void Pattern(in Spot spot, ref Look look);
