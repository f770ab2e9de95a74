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

    /// <summary>Moves the map until this place is in the free area beside the battle's window.</summary>
    public void Show(Box place) => shown = place;

    /// <summary>Moves the map back until it fills the screen, when the battle's window has closed.</summary>
    public void ShowWhole() => shown = null;

    /// <summary>Where the map should rest. It depends on the size of the screen, which may change at any time.</summary>
    Vector2 RestingPlace()
    {
        if (shown is null)
            return Vector2.Clamp(landOriginalPosition, -MaxOffset, MaxOffset);
        var mirrored = World.Language.RightToLeft ? new Vector2(-1, 1) : Vector2.One;
        var middle = new Vector2(-qz_popupstageinfo.CoveredWidth / 2, 0);
        // The land may end behind the window
        var leftmost = -MaxOffset - new Vector2(qz_popupstageinfo.CoveredWidth, 0);
        return Vector2.Clamp(middle - MapScale * shown.Position * mirrored, leftmost, MaxOffset);
    }

    Vector2 ScreenSize
    {
        get
        {
            var area = Object.Require<Box>().Area;
            return new(area.Width, area.Height);
        }
    }

    /// <summary>The scale of the map: on very wide or very tall screens it is enlarged until it fills them.</summary>
    float MapScale
    {
        get
        {
            var needed = (ScreenSize + new Vector2(2 * MaxDrift)) / new Vector2(Width, Height);
            return MathF.Max(1, MathF.Max(needed.X, needed.Y));
        }
    }

    /// <summary>How far the map can move in each direction without showing its edge.</summary>
    Vector2 MaxOffset => Vector2.Max(Vector2.Zero, (MapScale * new Vector2(Width, Height) - ScreenSize) / 2 - new Vector2(MaxDrift));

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
        land.Object.LocalScale = onLandobjects!.Object.LocalScale = skyObjects!.Object.LocalScale = new(MapScale);
        land.Position = Vector2.Lerp(land.Position, landOriginalPosition + landTargetOffset, LandSpeed);
        onLandobjects.Position = land.Position;
        skyObjects.Position = Vector2.Lerp(skyObjects.Position, skyOriginalPosition + skyTargetOffset, SkySpeed);
        landTargetOffset *= friction;
        skyTargetOffset *= friction;
    }
}
