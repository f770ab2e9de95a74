namespace Foothold.Client;

/// <summary>A card for a type of building that the selected one can be converted to.</summary>
public sealed class qz_uichangableItem : Component
{
    public static readonly Template Template = new("UI_2/ChangeListItem", root => root.Add<qz_uichangableItem>().Build());

    ItemCard card = null!;
    SpecBuilding.Info data = null!;
    UI_PopupBuildingChange parent = null!;

    void Build()
    {
        Object.Add<Box>().Sized(312, 318);
        card = this.ItemCard().Fill();
        card.Button.Clicked += Select;
        card.InfoButton(ShowInfo);
    }

    public void SetData(SpecBuilding.Info targetInfo, UI_PopupBuildingChange parent)
    {
        data = targetInfo;
        this.parent = parent;
        Show(false);
    }

    void Show(bool isSelected) =>
        card.Show(
            new(
                PictureNames.Portrait(data, parent.currentLevel),
                Lang.Get(data.name),
                [.. BuildingFact.Highlights(data, parent.currentLevel).Select(fact => new Price(fact.Icon, fact.Value))],
                "",
                data.id == parent.specInfo.id ? Lang.Get("ui_change_now") : "",
                isSelected ? Mark.Selected : Mark.None
            )
        );

    public SpecBuilding.Info GetData() => data;

    public void Select()
    {
        parent.Select(this);
        Show(true);
    }

    public void Deselect() => Show(false);

    public void ShowInfo() => UI_Manager.inst!.Open<qz_infopopup>("UI_2/PopupInfo_tr")?.Init(data, Math.Max(1, parent.currentLevel), -1);
}
