namespace Foothold.Client;

public sealed partial class UiTotalConstruct
{
    /// <summary>Counts the buildings that can be started now, and turns to this tab if it has any.</summary>
    public void SettingCraftNum(int type)
    {
        CountBuildable();
        if (listCanBuildCount.GetValueOrDefault(type) == 0)
            return;
        Show(type);
        BtnSetting();
    }

    /// <summary>Empties the list.</summary>
    public void ListReset() => list.Count = 0;

    /// <summary>Shows a building on one of the visible cards, until the list is updated.</summary>
    /// <param name="count">The card's position in the list.</param>
    public void CreateDetail(SpecBuilding.Info spec, int count)
    {
        if (list.Shown.TryGetValue(count, out var card))
            card.Require<UiBuildingDetail>().Init(spec, buildType);
    }

    /// <summary>Fills the list again, while it slides up into its place.</summary>
    public void Direction(int uid, SceneObject? buildingBtn)
    {
        World.Tweens.Shift(list.View.Object.Require<Box>()).Stop().From(new(0, -84), 0.3, Ease.InOutExpo);
        InitCrt();
    }
}
