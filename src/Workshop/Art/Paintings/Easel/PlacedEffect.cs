using Foothold.Workshop.Art.Effects;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>One frame of an effect at a place in the scene, this many times as large as on a field.</summary>
public readonly record struct PlacedEffect(Recipe Recipe, float Time, Vector3 At, float Size = 1);
