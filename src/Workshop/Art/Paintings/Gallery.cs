using Foothold.Workshop.Art.Models;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>All paintings of the game.</summary>
public static class Gallery
{
    public static IEnumerable<Scene> All() =>
        [
            Landing.Scene(),
            Landing.Reverse(),
            Port.Morning(),
            Column.Scene(Nation.U),
            Bombardment.Night(),
            Bombardment.Reverse(),
            Aerodrome.Scene(),
            Stronghold.Scene(Nation.U),
            Strait.Day(),
            Strait.Night(lit: true),
            Strait.Night(lit: false),
            Faces.Boat("faces-boat", Nation.U),
            Faces.Boat("faces-boat-g", Nation.G),
            Faces.Beach(Nation.G),
            Faces.Waiting(),
            Islet.Scene(),
            Port.Evening(),
            Bombardment.Dawn(),
            Sides.Ulmira(),
            Sides.Galdria(),
        ];
}
