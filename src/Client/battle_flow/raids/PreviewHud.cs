namespace Foothold.Client;

/// <summary>What lies over a base while the player may look at it: whose it is, what there is to win, and the key that attacks.</summary>
static class PreviewHud
{
    const float Edge = 24;

    /// <param name="fight">What is only there in the battle itself.</param>
    public static void Put(Box battle, SceneObject fight)
    {
        var all = battle.Group("Preview");
        var prize = all.Plate("Prize", 18).At(Edge, 120, 480, 264);
        prize.Text(Lang.Get("ui_battle_prize"), Look.OnDark(Look.Small).In(Look.Brass)).AtTop(9, 33, 21, 21);
        var prizes = Res
            .Icons.Select(
                (name, i) =>
                {
                    var row = prize.Row(12, name: name).At(21 + i % 2 * 222, 45 + i / 2 * 63, 216, 57);
                    row.Picture(name, 54);
                    return row.Text("0", Look.OnDark(Look.Strong, Weight.Heavy));
                }
            )
            .ToArray();
        prize.Tint(Look.SlateDeep, 1.5f).AtBottom(84, 3, 18, 18);
        var medals = qz_medalinfo.Put(prize).AtBottom(12, 63, 21, 21);

        var clock = all.Plate("Clock", 18).Hang(.5f, 1, 0, 96, 0, -Edge);
        clock.Object.Add<Row>(row =>
        {
            row.Spacing = 15;
            row.Padding = new(24, 0, 30, 0);
        });
        clock.Picture("clock", 60);
        clock.Text(Lang.Get("ui_battle_starts"), Look.OnDark(Look.Strong));
        var left = clock.Text("", Look.OnField(Look.Display));
        all.IconKey("home", Lang.Get("ui_btn_home"), Look.Steel, () => UI_VillageMenu.instance!.ExitBattle())
            .Hang(0, 0, 132, 132, Edge, Edge);
        var keys = all.Row(18, name: "Keys").Hang(1, 0, 0, 132, -Edge, Edge);
        var next = keys.SmallPriceKey(Lang.Get("ui_battle_next_base"), "", () => qz_pvpbattle.s_instance!.FindOther(), "gold", Look.Steel)
            .Sized(300, 132);
        keys.Key(Lang.Get("ui_battle_attack"), Look.Red, () => qz_pvpbattle.s_instance!.StartFoundPVPBattle(), "battle", Look.Title)
            .Sized(420, 132);
        all.Object.Active = false;
        battle.Object.Add<qz_pvpbattle>(raid =>
        {
            raid.battleInfo = all.Object;
            raid.fightInfo = fight;
            raid.battleStartTimerText = left;
            raid.pvpCost = next.Costs;
            raid.prizes = prizes;
            raid.medals = medals;
        });
    }
}
