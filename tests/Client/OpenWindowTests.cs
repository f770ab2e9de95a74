using System.Globalization;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>Open windows keep up with the player's data.</summary>
public sealed class OpenWindowTests : IDisposable
{
    readonly TestClient client = new();

    public void Dispose() => client.Dispose();

    [Fact]
    public void An_open_window_shows_the_same_as_one_that_is_opened_now()
    {
        client.EnterVillage();
        var faults = new List<string>();
        foreach (var template in client.World.Templates.All.Where(IsWindow).ToArray())
        {
            SetWealth(rich: false);
            var open = Open(template);
            SetWealth(rich: true);
            var fresh = Open(template);
            // The sample may have changed something as well
            SetWealth(rich: true);
            var now = Look(open);
            var wanted = Look(fresh);
            faults.AddRange(now.Except(wanted).Select(line => $"{template.Path} still shows {line}"));
            faults.AddRange(wanted.Except(now).Select(line => $"{template.Path} doesn't show {line}"));
            open.Destroy();
            fresh.Destroy();
            client.Play(0.1);
        }
        Assert.Equal([], faults);
    }

    [Fact]
    public void A_window_that_is_updated_keeps_its_tab_and_its_place_in_each_list()
    {
        client.EnterVillage();
        var faults = new List<string>();
        foreach (var template in client.World.Templates.All.Where(IsWindow).ToArray())
        {
            SetWealth(rich: false);
            var open = Open(template);
            foreach (var tabs in open.GetInChildren<Tabs>())
                tabs.Selected = tabs.Count - 1;
            client.Play(0.5);
            foreach (var view in open.GetInChildren<ScrollView>())
                view.Offset = view.Range / 2;
            client.Play(0.1);
            var before = Places(open);
            SetWealth(rich: true);
            faults.AddRange(before.Except(Places(open)).Select(place => $"{template.Path} has left {place}"));
            open.Destroy();
            client.Play(0.1);
        }
        Assert.Equal([], faults);
    }

    static string[] Places(SceneObject window) =>
        [
            .. window.GetInChildren<Tabs>().Select(tabs => $"tab {tabs.Selected} of {tabs.Object.Path}"),
            .. window.GetInChildren<ScrollView>().Select(view => $"{view.Offset} of {view.Object.Path}"),
        ];

    /// <summary>
    /// Windows that can't be compared: some are different each time, some can only exist once, and the freighter's sample has no
    /// dock.
    /// </summary>
    static readonly string[] excluded =
    [
        "UI_2/PopupResult_prr",
        "UI_2/blackmarketLayer0103",
        "UI_2/PopupIntelActive_tr",
        "UI_2/PopupStageInfo_tr",
        "UI/Final/LevelUpScreenEffect",
        "UI_2/UiExplorePopUp",
        "UI/LoadingManager",
    ];

    static bool IsWindow(Template template) =>
        template.Sample is not null && template.Path.StartsWith("UI", StringComparison.Ordinal) && !excluded.Contains(template.Path);

    SceneObject Open(Template template)
    {
        var window = template.Make(UI_Manager.inst!.popup);
        template.Sample!(window);
        client.Play(1);
        return window;
    }

    /// <summary>Gives the player much more of everything, or very little.</summary>
    void SetWealth(bool rich)
    {
        var data = client.User.data!;
        foreach (var section in (string[])["parts", "material", "ship_v2_skill_parts", "user_upgrade_parts"])
        foreach (var key in data[section].Keys.ToArray())
            data[section][key] = rich ? 250 : 1;
        foreach (var goods in (string[])["res_0", "res_1", "res_2", "res_3", "cash_free"])
            data.User[goods] = rich ? 900_000 : 3;
        data.User.Medals = rich ? 75 : 20;
        foreach (var unit in data.Units)
            unit.TechLevel = rich ? 2 : 1;
        foreach (var building in data.Buildings)
            building.Level = rich ? 3 : 2;
        data.User.CentreLevel = rich ? 3 : 2;
        client.User.SetRefId();
        client.User.SetmaxCapacity();
        data.Builders = rich ? 3 : 2;
        data["ship"][0].Level = rich ? 2 : 1;
        data.Army["n1"] = rich ? 4 : 2;
        foreach (var goal in data.GoalProgress.Keys.ToArray())
            data.GoalProgress[goal] = rich ? 3 : 0;
        UserData.RaiseMerged(data.Keys);
        client.Play(0.5);
    }

    static HashSet<string> Look(SceneObject window) =>
        [
            .. window
                .World.Interface.VisibleElements()
                .Where(element => element.Object.GetInParents<Canvas>() == window.Get<Canvas>())
                .Select(element =>
                    string.Create(
                        CultureInfo.InvariantCulture,
                        $"{element.Object.Path[window.Path.Length..]} '{element.Words}' {element.Object.Get<Label>()?.Style.Color} {element.Object.Get<Image>()?.Picture}"
                    )
                ),
        ];
}
