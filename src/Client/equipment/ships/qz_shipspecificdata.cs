using System.Globalization;

namespace Foothold.Client;

/// <summary>What only ships have: their skills, their share of the fleet's energy, and three resources that each level costs.</summary>
public sealed class qz_shipspecificdata : Component
{
    static readonly string[] resources = ["gold", "iron", "gas", "titanium"];

    /// <summary>Gold, iron, gas and titanium for the next level.</summary>
    readonly int[] upgradeRes = new int[4];
    readonly Cost[] requireResource = new Cost[4];
    readonly SkillPlace[] skillslots = new SkillPlace[SpecShip.maxSkillCount];

    const double TipSeconds = 3;

    public SpecShip.Info? thisship;
    public Label fleetEnergy = null!;
    SceneObject? tip;

    /// <param name="stage">Where the ship is seen.</param>
    /// <param name="side">Where its skills go.</param>
    /// <param name="next">What is there as long as there is a next level.</param>
    internal void Build(Box stage, Box side, Box next, Action buy)
    {
        var energy = stage.Plate("Energy").AtBottom(15, 78, 15, 15);
        energy.Object.Add<Row>(row => (row.Spacing, row.Along) = (12, Align.Center));
        energy.Picture("energy", 51);
        energy.Text(Lang.Get("stat_energy"), Look.OnDark(Look.Body, Weight.Medium));
        fleetEnergy = energy.Text("", Look.OnDark(Look.Heading, Weight.Heavy).In(Look.FillEnergy));
        side.Heading(Lang.Get("ui_skill_title")).AtTop(0, 30);
        var places = side.Row(18, name: "Places").AtTop(45, 264);
        for (var i = 0; i < skillslots.Length; i++)
        {
            var place = i;
            skillslots[i] = places.SkillPlace(150).Growing().High(264);
            skillslots[i].Button.Clicked += () => Explain(place);
        }
        var costs = next.Row(18, name: "Costs").AtBottom(129, 84);
        for (var i = 1; i < resources.Length; i++) requireResource[i] = costs.Cost(resources[i], "", buy: buy).Sized(370, 84);
    }

    public void SetData(SpecShip.Info info)
    {
        thisship = info;
        RefreshData();
    }

    public void RefreshData()
    {
        var ship = thisship!;
        var level = Math.Max(0, UserData.instance!.GetMyShipLevel(ship.id, IsVisit));
        fleetEnergy.Text = World.Language.Number(SpecBuilding.Info.At(ship.energy, Math.Max(0, level - 1)));
        SetSkillList();
        if (IsVisit || level >= ship.levelLimit) return;
        (upgradeRes[1], upgradeRes[2], upgradeRes[3]) = (ship.priceIron[level], ship.priceGas[level], ship.priceTitanium[level]);
        for (var i = 1; i < resources.Length; i++)
        {
            requireResource[i].Object.Active = upgradeRes[i] > 0;
            qz_unitupgradewithparts.ShowPrice(requireResource[i], upgradeRes[i], i);
        }
    }

    static bool IsVisit => TFGrid.instance.OrNone()?.isVisit == true;

    public int[] GetUpgradeRes() => [.. upgradeRes];

    /// <summary>The ship in the harbour, if it has a berth.</summary>
    public Building? FindThisShip() => Building.shipList.Find(ship => ship.Exists() && ship.specShipInfo?.id == thisship!.id);

    public void SetSkillList()
    {
        var ship = thisship!;
        var record = UserData.instance!.MyShip(ship.id, IsVisit);
        for (var i = 0; i < skillslots.Length; i++)
        {
            skillslots[i].Object.Active = ship.skillLevels[i].Length > 0;
            if (skillslots[i].Object.Active) skillslots[i].Show(SkillAt(ship, record, i));
        }
    }

    /// <summary>What a skill does, for as long as it takes to read it.</summary>
    void Explain(int place)
    {
        tip.OrNone()?.Destroy();
        if (SkillIn(thisship!, UserData.instance!.MyShip(thisship!.id, IsVisit), place) is not { } skill) return;
        tip = skillslots[place].Tip(Lang.Get(skill.name), Lang.Get(skill.desc)).Hang(.5f, 1, 366, 0, 0, -12).Object;
        World.Tweens.Scale(tip).From(new(.2f), .3, Ease.OutBack).InRealTime();
        tip.DestroyAfter(TipSeconds);
    }

    static SpecSkill.Info? SkillIn(SpecShip.Info ship, Json? record, int place)
    {
        // Before a ship is built, its own skills are only in the table
        var name = ship.skills[place] != SpecSkill.SkillType.NONE ? $"{ship.skills[place]}" : record?[$"slot_{place + 1}"].Text ?? "";
        return name.Length > 0 && !name.Contains("-1", StringComparison.Ordinal) ? SpecSkill.GetIdWithUniqueIdInfo(name) : null;
    }

    /// <summary>The ship's own skill, one that the player has chosen, a free place, or one that is still closed.</summary>
    static Skill SkillAt(SpecShip.Info ship, Json? record, int place)
    {
        var isFixed = ship.skills[place] != SpecSkill.SkillType.NONE;
        var isOpen = (record?[isFixed ? "base_open_slot" : "add_open_slot"].Int ?? 0) > place;
        var opens = Array.FindIndex(ship.skillLevels[place], step => isFixed ? step > 0 : step is 2 or 3) + 1;
        var line = isOpen ? isFixed ? Lang.Get("ui_skill_fixed") : "" : Lang.Get("ui_skill_slot_open_condition", World.Current.Language.Number(opens));
        if (SkillIn(ship, record, place) is { } skill)
            return new(string.Create(CultureInfo.InvariantCulture, $"btn_sk_{skill.id:D2}"), Lang.Get(skill.name), line, UserData.instance!.GetSkills(IsVisit)[$"s{skill.id}"].Int, isFixed, Locked: !isOpen);
        return new(null, Lang.Get(isOpen ? "ui_skill_free" : "ui_skill_closed"), line, Locked: !isOpen);
    }
}
