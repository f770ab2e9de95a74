using System.Numerics;
using Foothold.Stage;

namespace Foothold.Journeys;

/// <summary>
/// A point on the screen in pixels, with y pointing up, and what should be touched there; null if anything will do.
/// </summary>
/// <param name="Obstacle">What is in the way on the field.</param>
sealed record Spot(Vector2 Position, SceneObject? Object = null, string? Obstacle = null);
