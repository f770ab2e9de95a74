namespace Foothold.Workshop.Tables;

static class ShopLaws
{
    public static readonly Law[] All =
    [
        new(
            "every reward exists",
            balance =>
                [
                    .. from item in balance.Rows("SpecStoreItems")
                    let code = item.Text("item")
                    where
                        Goods.Read(code).Kind is not (GoodsKind.Builder or GoodsKind.Shield)
                        && !(item.Text("type") == "package" ? balance.Book.Table("SpecStorePackage").Has(code) : Exists(balance, code))
                    select item.Fault($"nothing is called {code}"),
                    .. from box in balance.Rows("SpecStorePackage").GroupBy(row => row.Text("id"))
                    where box.Count() > 11
                    select box.First().Fault("eleven things fit into a box"),
                    .. from goods in balance.Rows("SpecStorePackage")
                    where balance.Rows("SpecStoreItems").All(item => item.Text("item") != goods.Text("id"))
                    select goods.Fault("nobody sells this box: SpecStoreItems has no item with its name"),
                    .. UnknownCodes(balance, "SpecStorePackage", "item"),
                    .. UnknownCodes(balance, "SpecSeasonRwd", "prwd_tp"),
                    .. UnknownCodes(balance, "SpecAdmobRewardList", "reward_id_00"),
                    .. UnknownCodes(balance, "SpecAdmobRewardList", "reward_id_01"),
                    .. UnknownCodes(balance, "SpecAdmobRewardList", "reward_id_02"),
                    .. from gift in balance.Rows("SpecVars")
                    where gift.Has("day")
                    from text in (string[])[gift.Text("val1"), gift.Text("val2")]
                    where
                        Goods.Gift(text) is var goods
                        && (
                            goods.Kind is not (GoodsKind.Resource or GoodsKind.Parts or GoodsKind.SkillParts)
                            || !Exists(balance, goods.Code)
                        )
                    select gift.Fault($"\"{text}\" isn't a gift: kind, number, how many"),
                ]
        ),
        new(
            "the shops have what the screens look for",
            balance =>
                [
                    .. from kind in (GoodsKind[])[GoodsKind.Parts, GoodsKind.SkillParts]
                    from row in balance.Book.Table(new Goods(kind, 0).Table).Rows
                    where kind != GoodsKind.SkillParts || row.Get("showList") is not false
                    let shelf = new Goods(kind, row.Whole("id")).Code
                    where balance.Book.Finished["SpecStoreList"][shelf].Count != 2
                    select row.Fault($"the shelf {shelf} must have a few and a crate"),
                    .. from builder in StoreTable.Builders
                    where !balance.Book.Finished["SpecStoreItems"].Has(builder)
                    select balance.Rows("SpecStoreItems")[0].Fault($"the builder {builder} isn't for sale"),
                    .. from place in balance.Rows("SpecStoreList")
                    let shelf = place.Has("shelf") ? place.Text("shelf") : ""
                    let item = balance.Row("SpecStoreItems", place.Text("store_item"))
                    where shelf == "unit" && item.Text("type") != "package" || shelf == "shield" && !item.Has("cooltime")
                    select place.Fault($"{place.Text("store_item")} doesn't belong on the shelf {shelf}"),
                    .. from place in balance.Rows("SpecStoreList")
                    let shelf = place.Text("shelf")
                    where shelf is not ("" or "unit" or "shield" or "FP") && !Exists(balance, shelf)
                    select place.Fault($"no screen shows a shelf {shelf}"),
                    .. from item in balance.Rows("SpecStoreItems")
                    where item.Text("type") == "package" || item.Has("shield_sec")
                    where balance.Rows("SpecStoreList").All(place => place.Text("store_item") != item.Text("id"))
                    select item.Fault("is on no shelf: SpecStoreList says what is sold where"),
                    .. from item in balance.Rows("SpecStoreItems")
                    where item.Has("prev_price") && item.Whole("price") >= item.Whole("prev_price")
                    select item.Fault("an offer must be cheaper than before"),
                    .. from item in balance.Rows("SpecStoreItems")
                    where item.Number("price") < 1 && item.Text("id") != StoreTable.Builders[0]
                    select item.Fault("must have a price: only the first builder is free"),
                    .. Law.Unless(
                        balance.Book.Finished["SpecStoreList"]["FP"].Count > 0,
                        balance.Rows("SpecStoreList")[0],
                        "the shelf FP is empty"
                    ),
                ]
        ),
        new(
            "a box is cheaper than its goods one by one",
            balance =>
                from box in balance.Rows("SpecStoreItems")
                where box.Text("type") == "package"
                let alone = (
                    from goods in balance.Rows("SpecStorePackage")
                    where goods.Text("id") == box.Text("item")
                    select goods.Whole("count")
                        * (
                            from item in balance.Rows("SpecStoreItems")
                            where item.Text("item") == goods.Text("item") && item.Text("pay_type") == "cash" && !item.Has("prev_price")
                            select item.Number("price") / item.Whole("count")
                        ).Min()
                ).Sum()
                where box.Whole("price") >= alone
                select box.Fault($"its goods cost {alone:0} one by one")
        ),
        new(
            "an offer of the day costs less than the same goods do in gems",
            balance =>
                from offer in balance.Rows("SpecStoreItems")
                where offer.Has("prev_price")
                let price = offer.Whole("price")
                let gems = offer.Text("pay_type") == "gold" ? GemPrices.OfResources([price]) : price
                from item in balance.Rows("SpecStoreItems")
                where item.Text("item") == offer.Text("item") && item.Text("pay_type") == "cash" && !item.Has("prev_price")
                where gems * item.Whole("count") >= item.Whole("price") * offer.Whole("count")
                select offer.Fault($"is worth {gems} gems, and {item.Text("id")} costs no more")
        ),
        new(
            "every achievement counts something that the game knows",
            balance =>
                from row in balance.Rows("SpecAchievement")
                where !Enum.IsDefined(typeof(Deed), row.Text("cntype"))
                select row.Fault($"nothing counts {row.Text("cntype")}: src/Rules/Tables/Deed.cs has all that is counted")
        ),
        new(
            "every achievement has five rising grades",
            balance =>
                from id in balance.Rows("SpecAchievement").Select(row => row.Text("id")).Distinct()
                let grades = balance.Rows("SpecAchievement").Where(row => row.Text("id") == id).ToArray()
                where
                    !grades.Select(row => row.Whole("grade")).SequenceEqual(Enumerable.Range(1, 5))
                    || grades.Zip(grades.Skip(1)).Any(pair => pair.First.Whole("count") >= pair.Second.Whole("count"))
                    || grades.Any(row =>
                        !balance.Book.Finished["SpecRewardList"].Has(row.Text("rwdGIgrd"))
                        || !balance.Book.Finished["SpecRewardList"].Has(row.Text("rwdexpgrd"))
                    )
                select (grades.FirstOrDefault() ?? balance.Rows("SpecAchievement")[0]).Fault(
                    $"{id} needs five grades, each harder than the last, with rewards"
                )
        ),
    ];

    static IEnumerable<string> UnknownCodes(BalanceModel balance, string table, string column) =>
        from row in balance.Rows(table)
        where row.Has(column) && !Exists(balance, row.Text(column))
        select row.Fault($"nothing is called {row.Text(column)}");

    /// <summary>Whether a code means something that any player can be given at any time.</summary>
    public static bool Exists(BalanceModel balance, string code)
    {
        var goods = Goods.Read(code);
        return goods.Table.Length > 0
            ? balance.Book.Table(goods.Table).Has(Value.Text((double)goods.Number))
            : goods.Kind is GoodsKind.Resource or GoodsKind.Experience;
    }
}
