namespace Foothold.Client;

/// <summary>
/// The price of a part and the buttons that order it. Parts are made from materials, and missing ones can be bought.
/// </summary>
public sealed partial class qz_upgradeinfo
{
    public sealed record NotEnoughMat(int matId, int matNum);

    public SpecParts.Info infoParts = null!;

    /// <summary>The gems that it costs to get the part at once.</summary>
    public int exRuby;
    public List<NotEnoughMat> needsMat = [];

    static Building Factory => UserData.instance!.GetExTypeBuildingSc(SpecBuilding.exType.PRT)!;
    static bool IsBusy => Factory.infoJson!.ActionState == ActState.Parts;

    /// <summary>The gems that it costs to finish the part being made.</summary>
    static int FinishingPrice => TFUtil.GetRubyTimeResearch(WorkProgress.SecondsLeft(Factory.infoJson!));

    public void SetData(SpecParts.Info part)
    {
        infoParts = part;
        var needs = NeedsOf(part);
        needsMat =
        [
            .. needs.Where(need => need.Held < need.Needed).Select(need => new NotEnoughMat(need.Material.id, need.Needed - need.Held)),
        ];
        exRuby =
            TFUtil.GetRubyRes([part.cost_gold, 0, 0, 0])
            + TFUtil.GetRubyTimeResearch(part.cost_time)
            + needs.Sum(need => need.Needed * need.Material.cost_cash);
        SetResource([part.cost_gold]);
        ShowButtons();
    }

    internal static List<(SpecMaterial.Info Material, int Held, int Needed)> NeedsOf(SpecParts.Info part) =>
        [
            .. part.Needs.Select(need =>
                (SpecMaterial.GetSpecWithId(need.Material), UserData.instance!.MyMaterial()[$"m{need.Material}"].Int, need.Count)
            ),
        ];

    int MissingGold => Math.Max(0, infoParts.cost_gold - UserData.instance!.MyResource()[0]);

    public void PartMake()
    {
        if (needsMat.Count > 0 || MissingGold > 0)
            OfferMissing();
        else if (!IsBusy)
            PlaceOrder(false, 0, false);
        else
            PopUp
                .ShowPopUp(
                    () =>
                        IsBusy
                            ? Lang.Get("제작중인 파츠를 즉시완료하고\n파츠를 제작하겠습니까?", TFUtil.NumberFormat(FinishingPrice))
                            : null,
                    () => Res.PayGems(FinishingPrice, () => PlaceOrder(false, 0, false))
                )
                .AskForGems();
    }

    /// <summary>
    /// Offers whatever is missing for gems. The price changes while the factory works, and when the player gains or spends something.
    /// </summary>
    void OfferMissing()
    {
        var offer = UI_Manager.inst!.Open<qz_partsresourcebuy>("UI New/BuyPartsResource_t")!;
        offer.ShowsTime(Update);
        offer.Shows(Update, "user", "material", "building");

        void Update()
        {
            var gold = MissingGold;
            if (needsMat.Count == 0 && gold == 0)
            {
                offer.Close();
                return;
            }
            var price =
                needsMat.Sum(need => need.matNum * SpecMaterial.GetSpecWithId(need.matId).cost_cash)
                + (gold > 0 ? TFUtil.GetRubyRes([gold, 0, 0, 0]) : 0)
                + (IsBusy ? FinishingPrice : 0);
            var words = gold > 0 ? "desc_buyusedia" : "ui_buy_materials";
            if (IsBusy)
                words = gold > 0 ? "desc_complianddiause" : "desc_compliandorder";
            offer.Show(Lang.Get(words), needsMat, gold, price, () => PlaceOrder(false, gold > 0 ? 1 : 0, price > 0));
        }
    }

    public void PartsMakeImmediate() => AskForGems(exRuby, () => PlaceOrder(true, 0, true));

    void PlaceOrder(bool speed, int resBought, bool buysMaterial)
    {
        // Another order is still on its way to the factory, and the price didn't take that into account
        if (UserData.IsOrdered(Factory))
        {
            buttons.Order.Refuse(Lang.Get("ERR_ACT_STATE"));
            return;
        }
        var factory = Factory;
        var part = infoParts;
        WWWHelper.PostQueue(
            "Parts/Make",
            new()
            {
                UniqueId = factory.infoJson!.UniqueId,
                ["spec_parts_id"] = part.id,
                ["parts_cnt"] = 1,
                PaymentType = speed ? 2 : resBought,
                ["buy_material"] = buysMaterial ? 1 : 0,
            },
            answer =>
            {
                if (factory.Current is { } current)
                {
                    var work = current.Object.Require<qz_buildingPartsMake>();
                    if (speed)
                        work.Announce(part.id);
                    else
                        work.StartMakeParts();
                    current.LeaveAfterOrder(answer);
                }
                qz_popuparmory._instance.OrNull()?.RefreshLists();
            }
        );
    }
}
