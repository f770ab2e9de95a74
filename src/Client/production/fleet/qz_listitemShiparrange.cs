namespace Foothold.Client;

/// <summary>A ship with its energy and its skills, and a key that gives it the free berth.</summary>
public sealed class qz_listitemShiparrange : Component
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

    void Build()
    {
        var card = this.Surface(Recipes.Card());
        targetImage = card.Surface(ArmySurfaces.Sea(null), "Picture").At(9, 9, 210, 120);
        targetImage.IsUpright = true;
        level = targetImage.Badge("", Look.Level);
        level.Object.Need<Box>().Hang(0, 0, 0, 36, 6, 6);
        ulmira = Flag(Nations.Ulmira);
        galdria = Flag(Nations.Galdria);
        fleetName = card.Text("", Look.OnPaper(Look.Strong, Weight.Heavy)).At(285, 21, 300, 36);
        var energy = card.Row(12, name: "Energy").At(237, 75, 0, 42);
        energy.Picture("energy", 36);
        fleetEnergy = energy.Text("", Look.OnPaper(Look.Strong, Weight.Bold));
        status = energy.Text("", Look.Quiet(Look.Body));
        var skills = card.Row(9, name: "Skills").AtEnd(267, 0, 30, 30);
        for (var i = 0; i < skillObjList.Length; i++)
            skillObjList[i] = qz_skillinfoObject.Put(skills, 75);
        arrange = card.Key(Lang.Get("ui_equip_choose"), Look.Green, SetArrange, size: Look.Body).Hang(1, .5f, 234, 84, -18);

        SceneObject Flag(Coat coat) => card.Emblem(coat, 42).At(234, 18, 42, 42).Object;
    }

    /// <returns>The energy that the ship brings.</returns>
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
            shiplevel == 0 ? Lang.Get("조선소에서 배를 건조하세요")
                : isInFleet ? Lang.Get("함대 편성 중")
                : ""
        );
        arrange.Object.Active = shiplevel > 0;
        // It would leave another berth for this one
        arrange.Object.Need<KeyFace>().Enamel = isInFleet ? Look.Steel : Look.Green;
        qz_skillinfoObject.ShowAll(skillObjList, ship, shiplevel, select.infoballoon);
        return energy;
    }

    public void SetArrange() => parent.ChooseShip(ship.id);
}
