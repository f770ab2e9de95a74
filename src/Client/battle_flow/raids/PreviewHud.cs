namespace Foothold.Client;

/// <summary>What lies over a base while the player may look at it: whose it is, what there is to win, and the key that attacks.</summary>
static class PreviewHud
{
    const float Edge = 24;

    /// <param name="fight">What is only there in the battle itself.</param>
    public static void Put(Box battle, SceneObject fight)
    {
        var all = battle.Group("Preview");
        battle.Object.Add<qz_pvpbattle>(raid =>
        {
            raid.battleInfo = all.Object;
            raid.fightInfo = fight;
            PutPrize(all.Plate("Prize", 18).At(Edge, 120, 480, 264), raid);
            PutClock(all.Plate("Clock", 18).Hang(.5f, 1, 0, 96, 0, -Edge), raid);
            all.IconKey("home", Lang.Get("ui_btn_home"), Look.Steel, () => UI_VillageMenu.instance!.ExitBattle())
                .Hang(0, 0, 132, 132, Edge, Edge);
            PutKeys(all.Row(18, name: "Keys").Hang(1, 0, 0, 132, -Edge, Edge), raid);
        });
        all.Object.Active = false;
    }

    static void PutPrize(Surface plate, qz_pvpbattle raid)
    {
        plate.Text(Lang.Get("ui_battle_prize"), Look.OnDark(Look.Small).In(Look.Brass)).AtTop(9, 33, 21, 21);
        raid.prizes = new Label[Res.Icons.Length];
        for (var type = 0; type < raid.prizes.Length; type++)
        {
            var row = plate.Row(12, name: Res.Icons[type]).At(21 + type % 2 * 222, 45 + type / 2 * 63, 216, 57);
            row.Picture(Res.Icons[type], 54);
            raid.prizes[type] = row.Text("0", Look.OnDark(Look.Strong, Weight.Heavy));
        }
        plate.Tint(Look.SlateDeep, 1.5f).AtBottom(84, 3, 18, 18);
        raid.medals = qz_medalinfo.Put(plate).AtBottom(12, 63, 21, 21);
    }

    static void PutClock(Surface plate, qz_pvpbattle raid)
    {
        plate.Object.Add<Row>(row =>
        {
            row.Spacing = 15;
            row.Padding = new(24, 0, 30, 0);
        });
        plate.Picture("clock", 60);
        plate.Text(Lang.Get("ui_battle_starts"), Look.OnDark(Look.Strong));
        raid.battleStartTimerText = plate.Text("", Look.OnField(Look.Display));
    }

    static void PutKeys(Row keys, qz_pvpbattle raid)
    {
        var next = keys.SmallPriceKey(Lang.Get("ui_battle_next_base"), raid.FindOther, "gold", Look.Steel).Sized(300, 132);
        raid.pvpCost = next.Costs;
        keys.Key(Lang.Get("ui_battle_attack"), Look.Red, raid.StartFoundPVPBattle, "battle", Look.Title).Sized(420, 132);
    }
}
