namespace Foothold.Workshop.Art.Effects;

/// <summary>A soft ball of some stuff. Heat from 0 (cold) to 1 (white) makes it glow.</summary>
public readonly record struct Puff(Vector3 At, float Radius, Stuff Stuff, float Cover, float Heat, float Seed);
