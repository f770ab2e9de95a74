using Foothold.Stage;

using var world = new World();
world.Advance(0.02);
