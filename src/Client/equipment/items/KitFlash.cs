namespace Foothold.Client;

/// <summary>An effect over a piece of equipment. The piece is three units wide in it.</summary>
static class KitFlash
{
    const string Name = "Flash";
    const float PieceWidth = 3;

    /// <summary>Plays it once. One that is still playing makes way.</summary>
    public static void Over(Component piece, string clip)
    {
        foreach (var old in piece.Object.Children.Where(child => child.Name == Name).ToArray())
            old.Destroy();
        var flash = piece.Group(Name).Free().Object;
        flash.Add<SpriteView>();
        var player = flash.Add<ClipPlayer>();
        player.Play(piece.World.Sprites.Clip(clip));
        flash.Add<Showcase>(showcase =>
        {
            showcase.UnitSize = piece.Object.Need<Box>().Size.X / PieceWidth;
            showcase.StopsTouches = false;
        });
        flash.DestroyAfter(player.Seconds);
    }
}
