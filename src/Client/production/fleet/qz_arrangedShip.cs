namespace Foothold.Client;

/// <summary>One of the fleet's berths, with room for all of its ship's skills.</summary>
public sealed class qz_arrangedShip : Component
{
    /// <summary>The berth's position, counted from 0.</summary>
    public int arrangeIndex;
    public UI_ShipArrange parent = null!;
    public readonly qz_skillinfoObject[] skills = new qz_skillinfoObject[SpecShip.maxSkillCount];
    Berth berth = null!;

    /// <summary>Why the berth is still locked; empty if it is open.</summary>
    internal string Lock { get; private set; } = "";

    internal bool IsTaken { get; private set; }
    internal Button Button => berth.Button;

    /// <summary>The skills of the ship in the berth.</summary>
    internal IEnumerable<qz_skillinfoObject> Skills => skills.Where(skill => skill.Object.Active);

    internal static qz_arrangedShip Put(Component berths, UI_ShipArrange parent, int index)
    {
        var berth = berths.Berth().Named($"Berth{index + 1}");
        return berth.Object.Add<qz_arrangedShip>(slot =>
        {
            slot.berth = berth;
            slot.parent = parent;
            slot.arrangeIndex = index;
            berth.Button.Clicked += slot.SetArrange;
            berth.LeaveButton.Clicked += () => parent.Put(-1, index);
            var column = berth.Column(3, name: "Skills").At(15, 51, 45, 0);
            for (var i = 0; i < slot.skills.Length; i++)
                slot.skills[i] = qz_skillinfoObject.Put(column, 45);
        });
    }

    /// <returns>The energy that the ship provides.</returns>
    public int SetData(SpecShip.Info ship, int level)
    {
        var energy = ship.Energy(level);
        Lock = "";
        IsTaken = true;
        berth.Show(new(ship.Icon, Lang.Get(ship.name), TFUtil.NumberFormat(energy), level));
        qz_skillinfoObject.ShowAll(skills, ship, level, parent.infoballoon);
        return energy;
    }

    /// <summary>Shows the berth as empty, or as locked.</summary>
    public void SetDisable()
    {
        Lock = arrangeIndex < UiTotalDeployMent.OpenBerths() ? "" : UiTotalDeployMent.LockOfBerth(arrangeIndex);
        IsTaken = false;
        berth.Show(new(null, Lang.Get("함선 선택"), Lock: Lock));
        foreach (var skill in skills)
            skill.Object.Active = false;
    }

    /// <summary>Lets a newly assigned ship sail into the berth.</summary>
    internal void Welcome()
    {
        SoundMng.Play("ship-bell");
        berth.SailIn();
    }

    public void SetArrange() => parent.ClickArrange(arrangeIndex);
}
