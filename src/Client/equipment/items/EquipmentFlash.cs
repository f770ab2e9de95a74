namespace Foothold.Client;

/// <summary>An effect on top of a piece of equipment. The effects are drawn for a piece that is three units wide.</summary>
static class EquipmentFlash
{
    const string Name = "Flash";
    const float PieceWidth = 3;

    /// <summary>Plays an effect once, in place of any that is still playing there.</summary>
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
