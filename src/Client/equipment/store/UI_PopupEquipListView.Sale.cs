namespace Foothold.Client;

/// <summary>Selling: unused pieces are marked, and sold all at once.</summary>
public sealed partial class UI_PopupEquipListView
{
    // Settings that remember that the player no longer wants to see an explanation
    const string explan_popup_playerprefab = "Equip_Sale_Explan_v0.17";
    const string explan_popup_cancel_playerprefab = "Equip_Sale_Cancel_Explan_v0.17";

    public bool saleMode;

    /// <summary>The numbers of the marked pieces, in the order in which they were marked.</summary>
    readonly List<int> sale_equip_id = [];

    /// <summary>The bar's usual contents, its contents while selling, and the sell button.</summary>
    readonly SceneObject[] saleBtns = new SceneObject[3];
    Button confirm = null!;

    void BuildBar(Row bar)
    {
        var usual = bar.Row(12, name: "Usual").Growing().Height(66);
        wornButton = usual
            .CornerButton("crate", Theme.Steel, () => ShowHideUnitEuqipList(hidesWorn ? 0 : 1))
            .Hint("ui_equip_free_only")
            .Named("HideWorn")
            .Sized(66, 66);
        equipnumText = usual.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy)).Growing();
        sort = usual.Button(Lang.Get("ui_sort_grade"), Theme.Steel, ChangeOrder, "sort", Theme.Body).Sized(258, 66);
        usual.Button(Lang.Get("ui_btn_sell"), Theme.Steel, () => BtnSale(true), "gold", Theme.Body).Sized(210, 66);
        var selling = bar.Row(12, name: "Selling").Growing().Height(66);
        selling.Text(Lang.Get("ui_equip_sell_mode"), Theme.OnPaper(Theme.Body, Weight.Bold), wrap: Wrap.Twice).Growing();
        selling.CornerButton("info", Theme.Steel, BtnOpenInfo).Sized(66, 66);
        selling.Button(Lang.Get("sys_popup_cancel_btn_title"), Theme.Steel, StopSale, size: Theme.Body).Sized(210, 66);
        saleBtns[0] = usual.Object;
        saleBtns[1] = selling.Object;
    }

    void BuildSale(Box page)
    {
        confirm = page.PriceButton(Lang.Get("ui_btn_sell"), () => BtnSale(false), "gold", Theme.Amber)
            .AtBottom(24, 99, 24, 24)
            .Named("BtnSell");
        saleBtns[2] = confirm.Object;
    }

    void ShowSale(bool on)
    {
        // "Cancel" takes the place of "Sell", and a slow double click mustn't press both
        if (on != saleMode)
            World.Interface.TurnPage();
        saleMode = on;
        sale_equip_id.Clear();
        saleBtns[0].Active = !on;
        saleBtns[1].Active = on;
        saleBtns[2].Active = false;
        browsing.Active = !on;
    }

    void MarkForSale(UIEquipItem item)
    {
        if (item.m_bind_unit_id >= 0)
        {
            item.Button.Refuse(Lang.Get("ui_mesg_equip_sales_error_equip_msg"));
            return;
        }
        var isMarked = !sale_equip_id.Remove(item.m_equip_parts_idx);
        if (isMarked)
            sale_equip_id.Add(item.m_equip_parts_idx);
        item.SetCheck(isMarked);
        saleBtns[2].Active = sale_equip_id.Count > 0;
        confirm.Words = $"{Lang.Get("ui_btn_sell")} ({TFUtil.NumberFormat(sale_equip_id.Count)})";
        confirm.Price = TFUtil.NumberFormat(SalePrice);
    }

    /// <summary>The gold that the marked pieces bring.</summary>
    long SalePrice =>
        items
            .Where(item => sale_equip_id.Contains(item.ItemId))
            .Sum(item => EquipmentRules.SellingPrice(SpecEquipParts.GetSpecWithId(item.ItemType), item.Level).Gold);

    /// <summary>
    /// Starts selling if the argument is true. Otherwise sells the marked pieces, or stops selling if there are none.
    /// </summary>
    public void BtnSale(bool isSale)
    {
        if (isSale)
        {
            ShowSale(true);
            Choose(-1);
            Explain(explan_popup_playerprefab, "ui_popup_equip_sales_contents");
        }
        else if (sale_equip_id.Count > 0)
            PopUp
                .ShowPopUp(1, AskForSale(), Sale_Equip, null, new(30, Align.Center, Lang.Get("ui_popup_equip_sales_confirm_title")))!
                .Require<MessageBox>()
                .WarnOfLoss();
        else
        {
            ShowSale(false);
            Choose(-1);
            Explain(explan_popup_cancel_playerprefab, "ui_equip_sell_none");
        }
    }

    /// <summary>
    /// Returns the question before a sale. It states the price and, if the stores don't have room for all of it, that the rest
    /// comes by mail.
    /// </summary>
    string AskForSale()
    {
        var price = SalePrice;
        // What a stopped order gave back may stand above the limit
        var room = Math.Max(0, (long)(Res.maxCapacity[0] - Res.resource[0]));
        var words = Lang.Get("ui_popup_equip_sales_confirm_text", TFUtil.NumberFormat(sale_equip_id.Count));
        words += "\n" + Lang.Get("ui_equip_sell_price", TFUtil.NumberFormat(price));
        if (room < price)
            words += "\n" + Lang.Get("ui_equip_sell_room", TFUtil.NumberFormat(room));
        return words;
    }

    /// <summary>Stops selling, and keeps all marked pieces.</summary>
    void StopSale()
    {
        sale_equip_id.Clear();
        BtnSale(false);
    }

    public void Sale_Equip() =>
        WWWHelper.Post2GameServer(
            "/Parts/EquipSell",
            new() { ["equip_parts_idx_list"] = string.Join(",", sale_equip_id) },
            answer =>
            {
                if (answer.data.ResultCode == 0)
                    ShowGains(answer.data["sellResult"]);
                ReloadList();
            },
            _ => ReloadList()
        );

    static void ShowGains(Json result)
    {
        var gains = UI_Manager.inst!.Open<qz_packageEffectUpper>("UI/Final/PackageEffectRenew");
        gains?.SetData(
            [
                .. result["rewards"].Select(reward => Goods.Read(reward["id"].Text, reward["amount"].Int)),
                .. result["equipUpgradeMaterial"]
                    .Select(material => new Goods(GoodsKind.UpgradeParts, material["id"].Int, material["cnt"].Int)),
            ],
            title: "ui_equip_sold"
        );
    }

    /// <summary>Lists what is left. Players who go on selling find the next pieces under the mouse.</summary>
    void ReloadList()
    {
        if (IsDestroyed)
            return;
        var place = curEquipSortType == EquipSortType.GRADE ? list.View.Offset : Vector2.Zero;
        ChangeTab(curTabIdx, EquipSortType.GRADE, true);
        list.View.Offset = place;
    }

    public static void BtnOpenInfo() =>
        PopUp.ShowAlert(Lang.Get("ui_popup_equip_sales_contents"), null, new(25, Align.Start, Lang.Get("ui_popup_equip_sales_title")));

    /// <summary>Shows an explanation, until the player has hidden it on this machine.</summary>
    void Explain(string setting, string words)
    {
        if (World.Settings.GetInt(setting) == 1)
            return;
        var root = new SceneObject("Explanation", Object);
        root.Add<Box>().Fill();
        var window = root.Window(Window.Small, Lang.Get("ui_popup_equip_sales_title"), Close);
        window.Page.Text(Lang.Get(words), Theme.OnPaper(Theme.Body), Align.Center, Wrap.Words).Fill(36, 18, 36, 186);
        var again = window.Page.Row(18, along: Align.Center, name: "Again").AtBottom(138, 48, 36, 36);
        again.Switch(Lang.Get("ui_dont_show_again"), Theme.OnPaper(Theme.Body)).Changed += isOn =>
            World.Settings.SetInt(setting, isOn ? 1 : 0);
        window.Page.Button(Lang.Get("ui_popup_ok_btn_title"), Theme.Amber, Close).AtBottom(21, 90, 220, 220);
        GetControl().Push(Close);

        void Close()
        {
            // The back button no longer has an explanation to close
            if (GetControl().TryPeek(out var top) && top == Close)
                GetControl().Pop();
            root.Destroy();
        }
    }
}
