using System.Globalization;

namespace Foothold.Client;

/// <summary>Something to build in the lists of one kind. What can't be had says why.</summary>
public sealed partial class UI_BuildScrollItem : Component
{
    public delegate void OnButtonActivate();

    public static readonly Template Template = new("UI New/ListItemBuild_t", Build) { Sample = Fill };
    public static readonly Template AirTemplate = new("UI New/ListItemAir_t", Build) { Sample = Fill };

    public int type;
    public int specId;
    public OnButtonActivate? thisButtonAction;
    public OnButtonActivate? thisButtonInfo;
    ItemCard card = null!;

    static void Build(SceneObject root)
    {
        root.Add<Box>().Sized(330, 378);
        var row = root.Add<UI_BuildScrollItem>();
        row.card = root.ItemCard().Fill();
        row.card.Button.Clicked += row.StartBuild;
    }

    static void Fill(SceneObject root) =>
        root.Need<UI_BuildScrollItem>().Show(SpecBuilding.GetSpec(SpecBuilding.exType.RES)!, SpecBuilding.exType.COM, 0);

    /// <param name="gate">The building whose level limits how many there may be.</param>
    /// <param name="count">How many there are.</param>
    public void Show(SpecBuilding.Info info, SpecBuilding.exType gate, int count)
    {
        type = info.type;
        specId = info.id;
        var level = UserData.instance!.GetRefId(gate);
        var limit = level >= 1 && level <= info.refCount.Length ? info.refCount[level - 1] : 0;
        var prices = Res.Prices(info.Price(0)).ToArray();
        var isFree = count < limit;
        card.Show(
            new(
                Looks.Portrait(info, 1),
                Lang.Get(info.name),
                prices,
                TFUtil.ShownTime(info.costTime[0]),
                $"{count} / {limit}",
                isFree ? Mark.None : Mark.Locked,
                isFree ? "" : Obstacle(info, gate, level, count)
            )
        );
        card.Button.Interactable = isFree;
    }

    static string Obstacle(SpecBuilding.Info info, SpecBuilding.exType gate, int level, int count)
    {
        if (level >= SpecBuilding.HighestLevel)
            return Lang.Get("더 이상 건설할 수 없습니다. (2)");
        Log.Debug($"Building. {gate} level: {level}");
        var next = UiBuildingDetail.FindNextCommandLevelForBuild(info, level, count);
        if (next <= 0)
            return Lang.Get("더 이상 건설할 수 없습니다. (1)");
        var name = Lang.Get(
            gate switch
            {
                SpecBuilding.exType.HAR => "해군 기지",
                SpecBuilding.exType.AIR => "공군기지",
                _ => "커멘드센터",
            }
        );
        return Lang.Get("{0}가 {1}레벨에 도달하면 더 지을 수 있습니다.", name, next.ToString(CultureInfo.InvariantCulture));
    }

    public void OnButton() => thisButtonAction?.Invoke();

    public void StartBuild()
    {
        Log.Debug("UI_BuildScrollItem - StartBuild()");
        VillageCamera.SpriteCameraVisiblity(true);
        TFGrid.instance!.ClosePopUp(TFGrid.PopUpType.BUILDING);
        TFGrid.instance.ClosePopUp(TFGrid.PopUpType.AIR);
        BuildingEditMode.instance!.StartBuild(type, specId, false);
    }
}
