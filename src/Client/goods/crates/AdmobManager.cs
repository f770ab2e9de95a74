namespace Foothold.Client.pell;

/// <summary>The window with three kinds of gift crate. Players who watch the film of the truck's arrival receive one.</summary>
public sealed partial class AdmobManager : Component
{
    public static readonly Template Template = new(
        "UI/Final/Admob view popup",
        root => root.OnCanvas(Screens.Popups).Add<AdmobManager>().Build()
    );

    internal static readonly string[] Pictures = ["gift-small", "gift-parts", "gift-gems"];

    /// <summary>The kind of crate that the player called last.</summary>
    public int clickAdmob_Type;
    Row crates = null!;

    void Build()
    {
        var window = this.Window(new(1530, 870), Lang.Get("ui_ad_title"), Click_Close);
        window.Page.Surface(GoodsSurfaces.Quay(), "Quay").Fill(15, 15, 15, 15);
        crates = window.Page.Row(24, along: Align.Center, name: "Crates").Fill(39, 111, 39, 36);
        SetDefault();
    }

    /// <summary>Asks the server how many crates are left today.</summary>
    public void Init() =>
        UserData.instance!.GetAdsServerData(() =>
        {
            if (!IsDestroyed)
                SetDefault();
        });

    public void SetDefault()
    {
        TFUtil.DestroyChildren(crates.Object);
        this.CallAt(UserData.Midnight, SetDefault);
        foreach (var (type, box) in SpecAdmbbBoxList.GetInfo())
            Crate(type, box);
    }

    void Crate(int type, SpecAdmbbBoxList.Info box)
    {
        var all = crates.Group(Pictures[type]).Growing().Height(606);
        var left = UserData.instance!.GetMyAdmobCount(type).viewCount;
        var picture = all.Picture(GoodsParts.PictureOf(Pictures[type]), 318).AnchorAt(.5f, 1, 318, 318, 0, 9);
        picture.Grey = left == 0;
        var card = all.Surface(Recipes.Card(), "Card").AtBottom(0, 300);
        card.Text(Lang.Get(box.admob_name), Theme.OnPaper(Theme.Heading, Weight.Heavy), Align.Center).AtTop(12, 45, 12, 12);
        var goods = card.Row(12, along: Align.Center, name: "Inside").AtTop(63, 102, 12, 12);
        foreach (var one in SpecAdmobRewardList.GetInfo(type)!.rewards)
            goods.EquipmentTile(new PopupIntelActive.SpyRewardItem(one.id).Tile(1) with { Count = $"{one.min}–{one.max}" }, 102);
        if (left > 0)
        {
            picture.StopsTouches = true;
            picture.Object.Add<Button>().Clicked += () => ClickReward(type);
            card.Button(Lang.Get("ui_ad_call"), Theme.Green, () => ClickReward(type), "truck", Theme.Strong).AtBottom(15, 99, 15, 15);
            var badge = all.Surface(Recipes.Badge(Theme.FillBad), "Left").AnchorAt(1, 0, 0, 45, -12, 291).IgnoreLayout();
            badge.AsRow(padding: new(15, 0), along: Align.Center);
            badge.Text(Lang.Get("ui_ad_left", TFUtil.NumberFormat(left)), Theme.OnDark(Theme.Body, Weight.Heavy));
            return;
        }
        var unavailable = card.Well(name: "Rests").AtBottom(15, 96, 15, 15).Row(12, along: Align.Center).Fill();
        unavailable.Picture("clock", 45);
        unavailable.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy)).ShowTimeLeft(UserData.Midnight, "ui_shop_again_in");
    }

    /// <summary>
    /// Starts the film that brings a crate, once the server has registered it. Otherwise players might watch it without getting the
    /// crate.
    /// </summary>
    public void ClickReward(int admob_type)
    {
        clickAdmob_Type = admob_type;
        UserData.instance!.SetAdmobAccumulateCount(
            admob_type,
            () => AdManagerNew.instance.OrNull()?.ShowRewardedVideAdGeneric(admob_type, () => GetReward(admob_type))
        );
    }

    public void GetReward(int admob_type) =>
        WWWHelper.Post2GameServer(
            "/Ads/Reward",
            new() { ["ad_id"] = admob_type },
            answer =>
            {
                // Refused: some crates take more than one film
                if (answer.data.ResultCode != 0)
                    return;
                UserData.instance!.SetAdmobViewCount(admob_type, -1);
                ShowResult(admob_type, answer.data);
                VillageMain.instance.OrNull()?.CheckCrates();
                if (!IsDestroyed)
                    SetDefault();
            }
        );

    public static void ShowResult(int crate, Json data) =>
        UI_Manager
            .inst.OrNull()
            ?.Open<qz_packageEffectUpper>(qz_packageEffectUpper.Template.Path)
            ?.SetData(
                [.. data["adsRewards"].Select(reward => Goods.Read(reward["id"].Text, reward["amount"].Int))],
                GoodsParts.PictureOf(Pictures[crate])
            );

    public void Click_Close() => Object.Destroy();
}
