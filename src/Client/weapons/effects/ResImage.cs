namespace Foothold.Client;

/// <summary>An icon that flies to its counter.</summary>
public sealed class ResImage : Component
{
    public static readonly Template Template = new(
        "UI/Final/ResImage",
        root =>
        {
            root.Add<Box>().AnchorAt(0, 1, 54, 54);
            root.Add<Layer>(layer => layer.Touchable = false);
            root.Add<ResImage>().icon = root.Picture("gold", 54).Fill();
        }
    );

    Image icon = null!;

    public void Init(int type) => icon.Picture = Res.AllIcons[type];
}
