namespace Foothold.Client;

/// <summary>An effect on top of a piece of equipment. The effects are drawn for a piece that is three units wide.</summary>
static class EquipmentFlash
{
    const string Name = "Flash";
    const float PieceWidth = 3;

    /// <summary>Plays an effect once, in place of any that is still playing there.</summary>
    /// <param name="frame">The component around the piece's list, which would cut off the effect at its edges.</param>
    public static void Over(Component piece, string clip, Component? frame = null)
    {
        var holder = frame ?? piece;
        foreach (var old in holder.Object.Children.Where(child => child.Name == Name).ToArray())
            old.Destroy();
        var place = holder.Group(Name).IgnoreLayout();
        if (frame is not null)
        {
            piece.World.Interface.Arrange();
            var at = piece.Object.MiddleOnScreen() - frame.Object.MiddleOnScreen();
            place.AnchorAt(.5f, .5f, 0, 0, at.X, at.Y);
        }
        var flash = place.Object;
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
