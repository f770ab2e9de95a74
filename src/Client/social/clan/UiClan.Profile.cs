namespace Foothold.Client;

/// <summary>Somebody's profile: who he is, and the soldiers, vehicles and ships that he has.</summary>
public sealed partial class UiClan
{
    const int Ships = 2;

    /// <summary>Who is shown, and somebody else's record as the server has sent it.</summary>
    public Json profileUser = Json.NewObject();
    public Json? friendData;
    ToyCabinet? gallery;

    /// <summary>Shows somebody else, without tabs.</summary>
    /// <param name="data">The answer to the question who he is.</param>
    /// <param name="closeAction">Runs when the window goes, however it does.</param>
    public void GetRankerData(Json data, Action? closeAction)
    {
        this.closeAction = closeAction;
        var profile = data["friend_profile"];
        if (!profile["user"].Exists)
        {
            PopUp.ShowAlert(Lang.Get("error_user_not_found"));
            Close();
            return;
        }
        friendData = profile["user"].Copy();
        foreach (var part in (string[])["tech_unit", "ship", "pvp_record_season", "clan", "player_code"])
            if (profile.Has(part)) friendData[part] = profile[part];
        window.Object.DestroyNow();
        window = this.Case(Case.Full, Lang.Get("ui_profile"));
        window.Closing += Close;
        uiProfileText = window.Title;
        contents = [window.Page.Group("Person")];
        TabClick(Other);
    }

    void ShowOwnProfile()
    {
        var own = user!.Copy();
        (own["tech_unit"], own["ship"], own["pvp_record_season"], own["player_code"]) = (UserData.instance!.MyTechUnit(), UserData.instance.MyShip(), UserData.instance.GetData("user_pvp_record_season"), UserData.StaticGetData()!["player_code"]);
        if (clan is not null)
        {
            own["clan"] = clan.Copy();
            own["clan"]["member_grade"] = clan_myinfo!["member_grade"];
        }
        ShowProfile(own, isOther: false);
    }

    void ShowProfile(Json who, bool isOther)
    {
        profileUser = who;
        var page = Panel("Profile");
        var (season, itsClan) = (who["pvp_record_season"], who["clan"]);
        var hasKeys = isOther && who["account_idx"].Int != UserData.StaticGetData()!["account_idx"].Int;
        var card = new PersonCard(page, StageHigh, hasKeys);
        card.Show(who["account_idx"].Int, who["nick"].Text, who["lv"].Int, season["league_grade"].Int, who["match_score"].Int, season["best_score"].Int, itsClan["c_name"].Text, itsClan["c_mark"].Text, GradeTitle(itsClan["member_grade"].Int));
        card.ShowCode(who["player_code"].Text);
        if (hasKeys) PutKeys(card, who);
        gallery = ToyCabinet.Put(page, StageHigh);
        gallery.Chosen += IllustClick;
        IllustClick(0);
    }

    void PutKeys(PersonCard card, Json who)
    {
        var keys = card.Keys;
        if (who["clan"] is { Exists: true } his) card.OpenClan(() => ViewClan(his["clan_idx"].Int, "Profile"));
        else if (myClan) card.InviteToClan(() => WWWHelper.PostQueue("Clan/Invite", new() { ["to_account_idx"] = who["account_idx"].Int, ["to_user_idx"] = who["user_idx"].Int, ["to_shard_no"] = who["shard_no"].Int },
            _ => PopUp.ShowAlert(Lang.Get("ui_friend_request_sent")), asker: this));
        if (!UserData.CheckIsMyFriend(who["account_idx"].Int))
        {
            Button ask = null!;
            ask = keys.Key(Lang.Get("ui_friend_invite"), Look.Steel, () => Friendship.Ask(who, () => ask.Interactable = false, this), "befriend", Look.Body);
            ask.Growing().High(90);
        }
        keys.Key(Lang.Get("ui_btn_visit"), Look.Amber, () => UICommon.VisitUser(who["account_idx"].Int, who["user_idx"].Int, who["shard_no"].Int, Hide, ShowAgain), "visit", Look.Body).Growing().High(90);
    }

    /// <summary>What somebody is in his clan.</summary>
    public static string GradeTitle(int grade) => grade is >= 1 and <= 4 ? Lang.Get($"ui_clan_grade_{grade}") : "";

    /// <summary>0 shows the soldiers, 1 the vehicles, 2 the ships.</summary>
    public void IllustClick(int kind) => gallery.OrNone()?.Show(kind == Ships
        ? Toys(UserData.instance!.GetShipData("A").Select(ship => (ship.id, ship.Icon, ship.name, ship.nation)), profileUser["ship"], "spec_ship_id", "lv")
        : Toys(UserData.instance!.GetUnitData("A", (SpecUnit.TechType)kind).Where(unit => unit.icon is { Length: > 0 }).Select(unit => (unit.id, unit.icon!, unit.name, unit.nation)), profileUser["tech_unit"], "spec_unit_id", "tech_lv"));

    /// <summary>His own side's come first.</summary>
    IEnumerable<(string, string, string?, int)> Toys(IEnumerable<(int Id, string Icon, string? Name, string? Nation)> all, Json owned, string idKey, string levelKey)
    {
        var levels = new Dictionary<int, int>();
        foreach (var one in owned) levels[one[idKey].Int] = one[levelKey].Int;
        var side = profileUser["nation"].Text;
        return all.OrderBy(toy => toy.Nation?.Contains(side, StringComparison.Ordinal) == true ? 0 : 1).Select(toy => (toy.Icon, Lang.Get(toy.Name!), toy.Nation, levels.GetValueOrDefault(toy.Id)));
    }
}
