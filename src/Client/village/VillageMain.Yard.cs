namespace Foothold.Client;

/// <summary>The player's army on parade, squad by squad.</summary>
public sealed partial class VillageMain
{
    const int Squads = 10;

    public SceneObject? barracks;
    public SceneObject? b_usa;
    public SceneObject? b_ger;

    public void BarrackInit()
    {
        if (barracks.Exists())
            return;
        barracks = qz_bundlemanager.GetSafePrefab("Building/Barracks")!.Make();
        b_usa = barracks[Squads];
        b_ger = barracks[Squads + 1];
        (sd!.MyNation().Contains('U') ? b_ger : b_usa).Active = false;
    }

    public void SetBarracks()
    {
        if (!TFGrid.gridMyVill)
            return;
        BarrackInit();
        Run(FillAll());
    }

    public void SetBarracks(int num)
    {
        if (!TFGrid.gridMyVill)
            return;
        BarrackInit();
        FillYard(num);
    }

    IEnumerator<Wait> FillAll()
    {
        for (var slot = 1; slot <= Squads; slot++)
        {
            FillYard(slot);
            yield return Wait.EndOfFrame;
        }
    }

    void FillYard(int slot)
    {
        var deck = sd!.GetUnitDeck();
        var yard = barracks![slot - 1][0];
        TFUtil.DestroyChildren(yard);
        // Grass grows where nobody stands
        var trodden = barracks[slot - 1][1];
        trodden.Active = deck[$"n{slot}"].Int > 0;
        if (deck[$"n{slot}"].Int is not (> 0 and var count) || TFGrid.GetUnitPrefab(deck[$"id{slot}"].Int) is not { } template)
            return;
        List<SceneObject> squad = [.. Enumerable.Range(0, count).Select(_ => template.Make(yard))];
        RepositionYardUnits(yard.Need<BoxCollider>().Size, squad);
        trodden.LocalPosition = (squad[0].LocalPosition + squad[^1].LocalPosition) / 4;
    }

    /// <summary>Rows along the yard, as many figures in each as fit.</summary>
    public void RepositionYardUnits(Vector3 yardBound, List<SceneObject> yardUnits)
    {
        var unit = yardUnits[0].Need<UnitBattle>();
        var r = unit.villageRadius;
        var d = unit.villageRadius * 2;
        var perRow = (int)MathF.Floor((yardBound.Z - d) / d);
        if (perRow < 1)
            return;
        var rows = (yardUnits.Count + perRow - 1) / perRow;
        for (var n = 0; n < yardUnits.Count; n++)
        {
            var i = n / perRow;
            var j = n % perRow;
            yardUnits[n].LocalPosition = new(
                unit.yardOffsetX + d * rows * 0.5f + d * i * -1.6f - r,
                0,
                unit.yardOffsetZ + r - d * perRow * 0.5f + d * j
            );
        }
    }
}
