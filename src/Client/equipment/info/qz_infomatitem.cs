namespace Foothold.Client;

/// <summary>A material for a part, and how much of it the player has. Shortages stand out.</summary>
public sealed class qz_infomatitem : Component
{
    public Image matIcon = null!;
    public Label matName = null!;
    public Label matAmount = null!;

    internal static void Put(Row materials, SpecMaterial.Info material, int held, int needed)
    {
        var isShort = held < needed;
        var well = materials.Well(isShort ? Theme.BadPale : null, material.icon!).Growing().Height(186);
        well.Object.Add<qz_infomatitem>(item =>
        {
            item.matIcon = well.Picture(material.icon!, 96).AnchorAt(.5f, 1, 96, 96, 0, -12);
            item.matAmount = well.Text(
                    TFUtil.OutOf(held, needed),
                    Theme.OnPaper(Theme.Strong, Weight.Heavy).In(isShort ? Theme.Bad : Theme.Good),
                    Align.Center
                )
                .AtBottom(39, 36, 6, 6);
            item.matName = well.Text(Lang.Get(material.name), Theme.Quiet(Theme.Small), Align.Center).AtBottom(9, 27, 6, 6);
        });
    }
}
