namespace Foothold.Client;

/// <summary>The values of a unit or a ship, today and at the next level, with what equipment adds to them. They are those that fight.</summary>
public sealed partial class qz_unitupgradewithparts
{
    const float StatHigh = 66;
    const double TipSeconds = 2.5;

    /// <summary>What a unit's damage is worth against each kind of target, in the order of the values below.</summary>
    static readonly (string Icon, string Words)[] targets = [("target-man", "param_toMan"), ("target-car", "param_toAC"), ("target-tank", "param_toTank"), ("target-steel", "param_tosteel")];

    public SceneObject statparent = null!;
    public readonly SceneObject[] m_leverageRootObj = new SceneObject[targets.Length], m_leverageTooltipTr = new SceneObject[targets.Length];
    public readonly Label[] m_leverageValueText = new Label[targets.Length];
    Grid stats = null!;
    int rows;

    void BuildStats(Box side, float top, int rows, int columns)
    {
        this.rows = rows;
        stats = side.Grid(0, StatHigh, 0, columns, "Stats").AtTop(top, rows * StatHigh);
        (stats.Spacing, statparent) = (new(42, 0), stats.Object);
    }

    void ShowStats(SpecShip.Info ship, int level)
    {
        TFUtil.DestroyChildren(statparent);
        var (now, next) = (SpecBuilding.Info.At(ship.energy, level - 1), HasNext(level, ship.levelLimit) ? ship.energy[level] : 0);
        foreach (var item in qz_infoSetter.shipInfo.GetValueOrDefault(ship.id)?.statusList ?? [])
            if (item.parameter == "energy") CheckStatAndAddStatinfo(Lang.Get(item.string_tag), now, next, "", item.icon).SetBar((float)now / ship.energy[^1], (float)next / ship.energy[^1]);
    }

    void ShowStats(SpecUnit.Info unit, int level)
    {
        TFUtil.DestroyChildren(statparent);
        var worn = VillageUnitStats.GetUnitEquipStat(unit.id, true);
        foreach (var fact in UnitFact.Of(unit, worn))
        {
            var (now, next) = (fact.At(level), HasNext(level, unit.maxLevel) ? fact.At(level + 1) : fact.At(level));
            var row = CheckStatAndAddStatinfo(fact.Name, fact.Show(now), next == now ? "" : fact.Show(next), fact.Bonus, fact.Icon);
            row.SetBar(fact.Length(now), fact.Length(next));
            if (fact.IsPrice) row.ShowAsPrice();
        }
        // Whoever wears much has more to tell in the same room
        stats.Cell = new(0, Math.Min(StatHigh, rows * StatHigh / MathF.Ceiling((float)statparent.Children.Count / stats.Columns)));
        UpdateLeverageInfo(unit, worn);
    }

    /// <summary>What the player doesn't have yet isn't compared with its second level.</summary>
    static bool HasNext(int level, int highest) => level >= 1 && level < highest;

    qz_upgradestatitem CheckStatAndAddStatinfo(string label, int current, int next, string worn, string icon)
    {
        var row = qz_upgradestatitem.InUnits.Make<qz_upgradestatitem>(statparent);
        row.SetData(label, current, next, worn, icon);
        return row;
    }

    qz_upgradestatitem CheckStatAndAddStatinfo(string label, string current, string next, string worn, string icon)
    {
        var row = qz_upgradestatitem.InUnits.Make<qz_upgradestatitem>(statparent);
        row.SetData(label, current, next, worn, icon);
        return row;
    }

    void BuildLeverage(Row against)
    {
        for (var i = 0; i < targets.Length; i++)
        {
            var which = i;
            var chip = against.Plate(targets[i].Icon).Growing().High(78);
            chip.Object.Add<Row>(row => (row.Spacing, row.Along) = (6, Align.Center));
            chip.Picture(targets[i].Icon, 45);
            m_leverageValueText[i] = chip.Text("", Look.OnDark(Look.Body, Weight.Heavy));
            var key = chip.Object.Add<Button>();
            key.Clicked += () => ShowLeverageTooltip(which);
            key.Entered += () => ShowLeverageTooltip(which);
            var tip = chip.Tip(Lang.Get(targets[i].Words), Lang.Get("ui_unit_against_desc"), 276).Free().Hang(.5f, 0, 276, 0, 0, 81);
            (m_leverageRootObj[i], m_leverageTooltipTr[i]) = (chip.Object, tip.Object);
            tip.Object.Active = false;
        }
    }

    /// <summary>Only what is more or less than usual is worth a sign.</summary>
    public void UpdateLeverageInfo(SpecUnit.Info unit, VillageUnitStats.UnitEquipStat? worn)
    {
        var against = UnitFact.Against(unit, worn);
        portrait.ShowSigns(against.Any(more => more != 0));
        foreach (var (i, more) in against.Index())
        {
            m_leverageRootObj[i].Active = more != 0;
            m_leverageValueText[i].Text = $"{(more > 0 ? "+" : "")}{more}%";
            m_leverageValueText[i].Style = m_leverageValueText[i].Style.In(more > 0 ? Look.GoodOnDark : Look.BadOnDark);
        }
    }

    /// <summary>Tells what a sign stands for, and goes by itself.</summary>
    public void ShowLeverageTooltip(int index)
    {
        for (var i = 0; i < targets.Length; i++)
        {
            World.Tweens.Stop(m_leverageTooltipTr[i]);
            m_leverageTooltipTr[i].Active = i == index;
        }
        var tip = m_leverageTooltipTr[index];
        tip.LocalScale = Vector3.One;
        World.Tweens.Scale(tip).From(new(.2f), .3, Ease.OutBack).InRealTime().Then(() => World.Tweens.Scale(tip).To(Vector3.One, TipSeconds).InRealTime().Then(() => tip.Active = false));
    }
}
