using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>News reaches players whatever they are doing.</summary>
public sealed class NewsTests : IDisposable
{
    readonly TestClient client = new();

    public NewsTests() => client.EnterVillage();

    public void Dispose() => client.Dispose();

    IEnumerable<string> Lines => UI_VillageMenu.instance!.popupGradeOverlayGrid.GetInChildren<Label>().Select(label => label.Text);

    [Fact]
    public void Over_a_window_there_is_one_message_at_a_time_and_none_is_lost()
    {
        UI_Manager.inst!.Open("UI_2/PopupAchievement_tr");
        string[] news = ["The barracks are finished.", "The freighter is back.", "An agent has returned."];
        foreach (var message in news)
            UI_VillageMenu.ShowToast(message);
        var seen = new List<string>();
        for (var second = 0; second < 12; second++)
        {
            client.Play(1);
            seen.AddRange(Lines);
            Assert.True(Lines.Count() <= 1);
        }
        Assert.Equal(news.Order(), seen.Distinct().Order());
    }

    [Fact]
    public void Once_all_windows_are_closed_the_rest_of_the_news_appears_as_fast_as_it_can_be_read()
    {
        // Until the greetings are open
        client.Play(2);
        foreach (var level in (int[])[2, 3, 4, 5, 6])
            UI_VillageMenu.ShowToast($"A mine is now level {level}.");
        client.Play(1);
        Assert.Single(Lines);
        TFUtil.DestroyChildren(UI_Manager.inst!.popup);
        var readingTimes = new Dictionary<string, double>();
        for (var passed = 0.0; passed < 9; passed += Clock.Step)
        {
            client.Play(Clock.Step);
            foreach (var line in Lines)
                readingTimes[line] = readingTimes.GetValueOrDefault(line) + Clock.Step / Lines.Count();
        }
        Assert.Equal(5, readingTimes.Count);
        Assert.All(readingTimes.Values, seconds => Assert.InRange(seconds, 1, 3));
    }

    [Fact]
    public void News_from_buildings_and_from_elsewhere_never_overlaps()
    {
        Building.bldList[0].AddGridOverlayMessage("The barracks are finished.");
        UI_VillageMenu.ShowToast("Your army is complete again.");
        client.Play(0.5);
        var areas = client.World.All<qz_notitext>().Select(line => client.World.Interface.OnScreen(line.Object)).ToArray();
        Assert.Equal(2, areas.Length);
        Assert.True(Math.Abs(areas[0].Y - areas[1].Y) > areas[0].Height);
    }

    [Fact]
    public void A_new_level_and_a_new_league_are_announced_one_after_the_other()
    {
        client.User.data!.Season.League = 1;
        LeftMenu.instance!.ViewLeadEffect(1);
        UI_Manager.inst!.Open<qz_levelupScreenEffect>(qz_levelupScreenEffect.Template.Path)!.SetData(8, "icon_grade_4");
        var seen = new List<string>();
        for (var passed = 0.0; passed < 6; passed += 0.5)
        {
            client.Play(0.5);
            seen.Add(string.Join(" over ", client.World.All<qz_levelupScreenEffect>().Select(one => one.levelText.Text)));
        }
        Assert.Equal(["Up to Bronze III!", "Level 8", ""], seen.Distinct());
    }

    /// <summary>The player may already be in the next battle.</summary>
    [Fact]
    public void An_announcement_that_has_to_wait_is_only_made_in_the_village()
    {
        client.User.data!.Season.League = 1;
        LeftMenu.instance!.ViewLeadEffect(1);
        LeftMenu.instance.ViewLeadEffect(1);
        client.Play(1);
        FieldRoutines.Now.Object.Destroy();
        client.Play(2);
        Assert.Empty(client.World.All<qz_levelupScreenEffect>());
    }

    [Fact]
    public void A_new_level_is_announced_even_if_the_field_changes_at_that_moment()
    {
        UI_Manager.inst!.Open<qz_levelupScreenEffect>(qz_levelupScreenEffect.Template.Path)!.SetData(8, "icon_grade_4");
        FieldRoutines.Now.Object.Destroy();
        client.Play(1);
        Assert.Equal("Level 8", client.World.All<qz_levelupScreenEffect>().Single().levelText.Text);
    }

    [Fact]
    public void Messages_make_way_for_the_gift_of_the_day()
    {
        foreach (var level in (int[])[2, 3, 4])
            UI_VillageMenu.ShowToast($"A mine is now level {level}.");
        client.User.data!["visit_reward"] = Json.Parse("""{"visit_gift_received":1,"today_cycle":3}""");
        UI_Manager.inst!.Open(qz_attendanceCheck.Template.Path);
        client.Play(0.2);
        Assert.NotNull(World.The<qz_attendanceConfirm>());
        Assert.Single(Lines);
    }

    [Fact]
    public void Newer_news_about_the_same_thing_replaces_the_older()
    {
        UI_Manager.inst!.Open("UI_2/PopupAchievement_tr");
        UI_VillageMenu.ShowToast("The freighter is back.");
        UI_VillageMenu.ShowToast("Gold mine is now level 2.", "one mine");
        foreach (var level in (int[])[3, 4, 5])
            UI_VillageMenu.ShowToast($"Gold mine is now level {level}.", "another mine");
        var seen = new HashSet<string>();
        for (var second = 0; second < 12; second++)
        {
            client.Play(1);
            seen.UnionWith(Lines);
        }
        Assert.Equal(["Gold mine is now level 2.", "Gold mine is now level 5.", "The freighter is back."], seen.Order());
    }

    [Fact]
    public void Five_trenches_with_the_same_news_are_announced_once()
    {
        foreach (var trench in Enumerable.Range(1, 5))
            UI_VillageMenu.ShowToast("Rifle trench is now level 6.", trench);
        Assert.Single(Lines);
        client.Play(3.5);
        Assert.Empty(Lines);
    }

    [Fact]
    public void On_the_field_six_messages_are_shown_even_if_they_say_the_same()
    {
        for (var time = 0; time < 8; time++)
            UI_VillageMenu.ShowToast("Hello?");
        Assert.Equal(6, Lines.Count());
    }

    [Fact]
    public void Only_the_last_of_several_refusals_is_explained()
    {
        var window = UI_Manager.inst!.Open("UI_2/PopupAchievement_tr")!.Require<Canvas>();
        for (var card = 0; card < 3; card++)
            window.Button("Medic", Theme.Green, null).Refuse("Academy level 4 needed");
        Assert.Single(Lines);
        client.Play(3.5);
        Assert.Empty(Lines);
    }

    [Fact]
    public void Escape_closes_the_report_of_the_night_as_its_close_button_does()
    {
        client.User.data!["toast"] = Json.Parse("""{"Toast_TransportReturn":true}""");
        UI_Manager.inst!.Open(qz_defencelog.Template.Path);
        client.Play(0.5);
        TFGrid.instance!.HandleBackButton();
        client.Play(0.5);
        Assert.Null(World.The<qz_defencelog>());
        Assert.Contains(Lang.Get("Toast_TransportReturn"), Lines);
    }

    [Fact]
    public void The_messages_of_each_clan_are_kept_apart()
    {
        var chat = ChatManager.instance!;
        Join(1);
        chat.clanChats.Add(Json.NewObject());
        Join(2);
        Assert.Empty(chat.clanChats);
        Join(1);
        Assert.Single(chat.clanChats);

        void Join(int clan) => client.User.data!.Clan = Json.Parse($$"""{"clan_idx":{{clan}}}""");
    }
}
