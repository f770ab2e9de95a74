namespace Foothold.Workshop.Art.Paint;

public delegate void Pattern(in Spot spot, ref Look look);
