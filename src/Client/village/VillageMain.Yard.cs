namespace Foothold.Client;

/// <summary>The player's army on parade, squad by squad.</summary>
public sealed partial class VillageMain
{
    public SceneObject? barracks;

    public void BarrackInit()
    {
        if (!barracks.Exists())
            barracks = ParadeYard.Template.Make();
    }

    public void SetBarracks()
    {
        if (!TFGrid.gridMyVill)
            return;
        BarrackInit();
        FieldRoutines.Now.Run(FillAll());
    }

    public void SetBarracks(int num)
    {
        if (!TFGrid.gridMyVill)
            return;
        BarrackInit();
        FillYard(num);
    }

    /// <summary>Fills one yard per frame.</summary>
    IEnumerator<Wait> FillAll()
    {
        for (var slot = 1; slot <= UserData.Squads; slot++)
        {
            FillYard(slot);
            yield return Wait.EndOfFrame;
        }
    }

    void FillYard(int slot)
    {
        var deck = sd!.GetUnitDeck();
        var count = deck[$"n{slot}"].Int;
        var place = barracks![slot - 1];
        var yard = place.RequireChild("Yard");
        var trodden = place.RequireChild("Trodden");
        TFUtil.DestroyChildren(yard);
        // Grass grows on the places of empty squads
        trodden.Active = count > 0;
        if (count <= 0 || TFGrid.GetUnitPrefab(deck[$"id{slot}"].Int) is not { } template)
            return;
        List<SceneObject> squad = [.. Enumerable.Range(0, count).Select(_ => template.Make(yard))];
        RepositionYardUnits(yard.Require<BoxCollider>().Size, squad);
        trodden.LocalPosition = (squad[0].LocalPosition + squad[^1].LocalPosition) / 4;
    }

    /// <summary>Arranges the units of a squad in rows along their yard, as many to a row as fit.</summary>
    public void RepositionYardUnits(Vector3 yardBound, List<SceneObject> yardUnits) =>
        ArrangeInRows(yardUnits, UnitsPerRow(yardBound, yardUnits[0]), rowsApart: 1.6f);

    internal static int UnitsPerRow(Vector3 yardBound, SceneObject unit)
    {
        var room = 2 * unit.Require<UnitBattle>().villageRadius;
        return (int)MathF.Floor((yardBound.Z - room) / room);
    }

    /// <param name="rowsApart">The distance between two rows, in multiples of a unit's width.</param>
    internal static void ArrangeInRows(List<SceneObject> units, int perRow, float rowsApart)
    {
        if (perRow < 1)
            return;
        var unit = units[0].Require<UnitBattle>();
        var radius = unit.villageRadius;
        var room = 2 * radius;
        var rows = (units.Count + perRow - 1) / perRow;
        for (var i = 0; i < units.Count; i++)
        {
            var row = i / perRow;
            var place = i % perRow;
            units[i].LocalPosition = new(
                unit.yardOffsetX - radius + room * (rows / 2f - row * rowsApart),
                0,
                unit.yardOffsetZ + radius + room * (place - perRow / 2f)
            );
        }
    }
}
