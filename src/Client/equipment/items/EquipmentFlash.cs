namespace Foothold.Client;

/// <summary>An effect on top of a piece of equipment. In the effect's own units the piece is three wide.</summary>
static class EquipmentFlash
{
    const string Name = "Flash";
    const float PieceWidth = 3;

    /// <summary>Plays it once. One that is still playing is replaced.</summary>
    public static void Over(Component piece, string clip)
    {
        foreach (var old in piece.Object.Children.Where(child => child.Name == Name).ToArray())
            old.Destroy();
        var flash = piece.Group(Name).IgnoreLayout().Object;
        flash.Add<SpriteView>();
        var player = flash.Add<ClipPlayer>();
        player.Play(piece.World.Sprites.Clip(clip));
        flash.Add<Showcase>(showcase =>
        {
            showcase.UnitSize = piece.Object.Require<Box>().Size.X / PieceWidth;
            showcase.StopsTouches = false;
        });
        flash.DestroyAfter(player.Seconds);
    }
}
