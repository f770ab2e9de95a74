using System.Numerics;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>A place on the screen in pixels, up is more, and what should be touched there; nothing if whatever is there will do.</summary>
/// <param name="Obstacle">What on the field keeps a finger away.</param>
sealed record Spot(Vector2 Place, SceneObject? Object = null, string? Obstacle = null);
