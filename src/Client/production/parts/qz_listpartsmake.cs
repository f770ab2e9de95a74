namespace Foothold.Client;

/// <summary>A part that the factory can make, and how many of it the player has.</summary>
public sealed class qz_listpartsmake : Component
{
    public static readonly Template Template = new("UI New/ListPartsMake_t", root => root.Add<qz_listpartsmake>().Build());

    public SpecParts.Info data = null!;
    qz_popuparmory list = null!;
    EquipmentTile icon = null!;

    void Build()
    {
        icon = this.EquipmentTile(new("crate", 0)).Fill();
        icon.Button.Clicked += OnSelect;
    }

    public void SetData(SpecParts.Info part, qz_popuparmory list)
    {
        data = part;
        this.list = list;
        icon.Object.Name = Lang.Get(part.name);
        RefreshBind();
    }

    public void RefreshBind() =>
        icon.Show(
            new(
                data.icon_name!,
                0,
                Fits: Missing(data).Length == 0,
                Selected: list.Selected == data.id,
                Count: $"×{TFUtil.NumberFormat(UserData.instance!.PartsHeld(data.id))}"
            )
        );

    /// <summary>Why the part can't be made yet; empty if it can.</summary>
    internal static string Missing(SpecParts.Info part) =>
        UserData.instance!.GetRefId(SpecBuilding.exType.PRT) < part.ref_lv
            ? Lang.Get("ui_part_needs_factory", TFUtil.NumberFormat(part.ref_lv))
            : "";

    public void OnSelect() => list.Choose(data);
}
