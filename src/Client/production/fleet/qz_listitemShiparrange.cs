namespace Foothold.Client;

/// <summary>A ship with its energy and its skills. A press assigns it to the empty berth.</summary>
public sealed partial class qz_listitemShiparrange : Component
{
    public static readonly Template Template = new("UI New/ListShipArrange", root => root.Add<qz_listitemShiparrange>().Build());

    public Label fleetName = null!;
    public Label fleetEnergy = null!;
    public readonly qz_skillinfoObject[] skillObjList = new qz_skillinfoObject[SpecShip.maxSkillCount];
    SpecShip.Info ship = null!;
    UI_ShipSelect parent = null!;
    Surface targetImage = null!;
    SceneObject ulmira = null!;
    SceneObject galdria = null!;
    Label status = null!;
    Badge level = null!;
    Button arrange = null!;
    Button row = null!;

    void Build()
    {
        row = Object.Add<Button>();
        row.Clicked += SetArrange;
        var card = this.Put<CardFace>("Card", face => face.Control = row);
        targetImage = card.Surface(ArmySurfaces.Sea(null), "Picture").At(9, 9, 210, 120);
        targetImage.IsUpright = true;
        level = targetImage.Badge("", Theme.Level);
        level.Object.Require<Box>().AnchorAt(0, 0, 0, 36, 6, 6);
        ulmira = Flag(Nations.Ulmira);
        galdria = Flag(Nations.Galdria);
        fleetName = card.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy)).At(285, 21, 300, 36);
        var energy = card.Row(12, name: "Energy").At(237, 75, 0, 42);
        energy.Picture("energy", 36);
        fleetEnergy = energy.Text("", Theme.OnPaper(Theme.Strong, Weight.Bold));
        status = energy.Text("", Theme.Quiet(Theme.Body));
        var skills = card.Row(9, name: "Skills").AtEnd(267, 0, 30, 30);
        for (var i = 0; i < skillObjList.Length; i++)
            skillObjList[i] = qz_skillinfoObject.Put(skills, 75);
        arrange = card.Button(Lang.Get("ui_equip_choose"), Theme.Green, SetArrange, size: Theme.Body).AnchorAt(1, .5f, 234, 84, -18);

        SceneObject Flag(SideColours colours) => card.Emblem(colours, 42).At(234, 18, 42, 42).Object;
    }

    /// <returns>The energy that the ship provides.</returns>
    public int SetData(SpecShip.Info shipinfo, UI_ShipSelect select)
    {
        ship = shipinfo;
        parent = select;
        var shiplevel = Math.Max(0, UserData.instance!.GetMyShipLevel(ship.id));
        var energy = ship.Energy(shiplevel);
        targetImage.Recipe = ArmySurfaces.Sea(qz_imagepreloader.GetSprite(ship.Icon), shiplevel == 0, 1.7f);
        ulmira.Active = ship.nation == "U";
        galdria.Active = ship.nation != "U";
        TFUtil.SetUiText(fleetName, Lang.Get(ship.name));
        fleetEnergy.Text = TFUtil.NumberFormat(energy);
        level.Text = shiplevel > 0 ? TFUtil.NumberFormat(shiplevel) : "";
        var isInFleet = UserData.instance.MyShipArrange().Contains(ship.id);
        TFUtil.SetUiText(
            status,
            shiplevel == 0 ? Lang.Get(WorkProgress.Of(ActState.Ship, ship.id) is null ? "조선소에서 배를 건조하세요" : "ui_making")
                : isInFleet ? Lang.Get("함대 편성 중")
                : ""
        );
        arrange.Object.Active = row.Interactable = shiplevel > 0;
        // A ship already in the fleet would have to leave its berth for this one
        arrange.Object.Require<ButtonFace>().Colours = isInFleet ? Theme.Steel : Theme.Green;
        qz_skillinfoObject.ShowAll(skillObjList, ship, shiplevel, select.infoballoon);
        return energy;
    }

    public void SetArrange() => parent.ChooseShip(ship.id);
}
