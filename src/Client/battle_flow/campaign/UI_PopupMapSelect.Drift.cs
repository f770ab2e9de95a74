namespace Foothold.Client;

/// <summary>How land and clouds drift, and glide to the selected battle.</summary>
public sealed partial class UI_PopupMapSelect
{
    // The fraction of the remaining distance that each layer moves in a frame
    const float LandSpeed = .05f;
    const float SkySpeed = .025f;

    /// <summary>How far the clouds move, as a fraction of the land's movement: they are higher up.</summary>
    const float SkyPart = .5f;
    const float MaxDrift = 2;

    /// <summary>The room between the selected battle and its window, where the next battle can be seen.</summary>
    const float RoomForNext = 240;

    // The resting position of both layers
    public Vector2 landOriginalPosition;
    public Vector2 skyOriginalPosition;

    // How far both layers currently drift from that position
    public Vector2 landTargetOffset;
    public Vector2 skyTargetOffset;

    /// <summary>Seconds until both layers drift in another direction.</summary>
    public float targetpickingtimestack;
    public float friction = 0.97f;

    /// <summary>The flag of the battle whose window is open.</summary>
    Box? shown;

    /// <summary>Where the player has moved the map, to see what the window hides; null if they haven't.</summary>
    float? moved;

    /// <summary>Moves the map until this place is in the free area beside the battle's window.</summary>
    public void Show(Box place)
    {
        shown = place;
        moved = null;
    }

    void Move(float distance) => moved = Math.Clamp((moved ?? land.Position.X) + distance, -qz_popupstageinfo.CoveredWidth, 0);

    /// <summary>The ground between the flags. While a battle's window is open, it can be dragged, and follows the wheel.</summary>
    sealed class Ground : Control
    {
        const float WheelStep = 160;

        public UI_PopupMapSelect Map { get; set; } = null!;

        protected override bool TakesDrag(Vector2 delta) => Map.shown is not null;

        protected override void OnDragged(Vector2 at, Vector2 delta)
        {
            Map.Move(delta.X);
            Map.land.Position = Map.land.Position with { X = Map.moved!.Value };
        }

        protected override bool OnWheel(Vector2 notches)
        {
            var sideways = World.Interface.IsMirrored(Object) ? notches.X : -notches.X;
            Map.Move(WheelStep * (sideways != 0 ? sideways : notches.Y));
            return true;
        }
    }

    /// <summary>Moves the map back to the middle of the screen, when the battle's window has closed.</summary>
    public void ShowWhole() => shown = null;

    /// <summary>
    /// Where the map should rest: only as far from the middle as the selected battle needs, so that the others stay on the screen. It
    /// depends on the size of the screen, which may change at any time.
    /// </summary>
    Vector2 RestingPlace()
    {
        if (shown is null)
            return Vector2.Zero;
        if (moved is { } place)
            return new(place, 0);
        var mirrored = World.Language.RightToLeft ? -1 : 1;
        var edge = Object.Require<Box>().Area.Width / 2 - qz_popupstageinfo.CoveredWidth;
        return new(Math.Clamp(edge - RoomForNext - MapScale * shown.Position.X * mirrored, -qz_popupstageinfo.CoveredWidth, 0), 0);
    }

    /// <summary>The size of the screen, as fractions of the picture's width and height.</summary>
    Vector2 ScreenPart
    {
        get
        {
            var screen = Object.Require<Box>().Area;
            return new(screen.Width / Width, screen.Height / Height);
        }
    }

    /// <summary>The scale of the map: as high as the screen, unless battles at its sides would then be outside.</summary>
    float MapScale => MathF.Min(ScreenPart.Y, ScreenPart.X * Width / (2 * reach));

    protected override void OnFrame()
    {
        targetpickingtimestack -= Clock.FrameTime;
        if (targetpickingtimestack <= 0)
        {
            targetpickingtimestack = World.CosmeticDice.Between(1f, 3f);
            landTargetOffset = new(World.CosmeticDice.Between(-MaxDrift, MaxDrift), World.CosmeticDice.Between(-MaxDrift, MaxDrift));
            skyTargetOffset = -landTargetOffset;
        }
        landOriginalPosition = RestingPlace();
        skyOriginalPosition = SkyPart * landOriginalPosition;
        land.Object.LocalScale = onLandobjects!.Object.LocalScale = new(MapScale);
        skyObjects!.Object.LocalScale = new(MathF.Max(ScreenPart.X, ScreenPart.Y));
        land.Position = Vector2.Lerp(land.Position, landOriginalPosition + landTargetOffset, LandSpeed);
        onLandobjects.Position = land.Position;
        skyObjects.Position = Vector2.Lerp(skyObjects.Position, skyOriginalPosition + skyTargetOffset, SkySpeed);
        landTargetOffset *= friction;
        skyTargetOffset *= friction;
    }
}
