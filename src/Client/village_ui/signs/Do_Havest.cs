namespace Foothold.Client;

/// <summary>A bubble over a full store: tap it to collect.</summary>
public sealed class Do_Havest : Component
{
    public static readonly Template Template = new("UI New/HarvestIcon_t", root => root.Add<Do_Havest>().Build());

    public Building? bd;
    public Image icon = null!;

    void Build()
    {
        Object.Add<Box>().AnchorAt(.5f, .5f, 1, 1);
        Object.Add<UI_Fixing>();
        icon = this.Bubble("gold", clicked: Havest).AnchorAt(.5f, 0, 84, 105).Object.GetInChildren<Image>().First();
    }

    public void Init(Building building, int type)
    {
        bd = building;
        icon.Picture = Res.Icons[type];
    }

    public void Havest() => bd.OrNull()?.DoHarvest();
}
