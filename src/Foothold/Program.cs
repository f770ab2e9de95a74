using Foothold.Client;
using Foothold.Stage;

using var icon = Emblem.Picture(256);
using var window = new Window(Game.Name, icon: icon);
using var world = new World(window.Clock) { Device = window.Device };
Game.Begin(world);
window.Run(world);
