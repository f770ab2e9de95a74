using Foothold.Client;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>What players can rely on in every window. New ones are found by their template's sample.</summary>
public sealed class EveryWindowTests : IDisposable
{
    /// <summary>The time for a window to open or close.</summary>
    const double Pause = 0.5;

    /// <summary>How long a finger stays down, and how long the player waits until the next tap.</summary>
    const double TapSeconds = 0.1;

    /// <summary>Covers that only their owner removes, screens of other fields, and effects that go by themselves.</summary>
    static readonly string[] excluded =
    [
        "FX/UI/Fx_Alert_BG001",
        "Parts/Takings",
        "UI New/PopUp-1",
        "UI New/Tour",
        "UI/Final/LevelUpScreenEffect",
        "UI/Final/UnitCardAnimObject",
        "UI/LoadingUI",
        "UI/NetLoading",
        "UI_2/PopupResult_prr",
        "UI_2/ReplayEndPopup",
    ];

    /// <summary>Pages that can only be closed after a few seconds.</summary>
    static readonly string[] slow = ["Tips/Page", "UI/Final/PackageEffectRenew"];

    readonly TestClient client = new();

    public EveryWindowTests()
    {
        client.EnterVillage();
        client.Play(3);
        CloseEverything();
        Building.Sample(SpecBuilding.exType.SCB);
    }

    public void Dispose() => client.Dispose();

    [Fact]
    public void Escape_closes_the_window_in_front_and_only_that()
    {
        var faults = new List<string>();
        foreach (var (name, open) in Windows())
        {
            TFGrid.instance!.OpenPopUp(TFGrid.PopUpType.BAR);
            open();
            client.Play(slow.Contains(name) ? 4 : Pause);
            while (OpenScreens() is { Length: > 1 } screens)
            {
                client.World.Input.Press(Key.Escape);
                client.World.Input.Release(Key.Escape);
                client.Play(Pause);
                if (OpenScreens().SequenceEqual(screens[1..]))
                    continue;
                faults.Add($"{name}: {string.Join(", ", screens)} became {string.Join(", ", OpenScreens())}");
                break;
            }
            CloseEverything();
        }
        Assert.Equal([], faults);
    }

    /// <summary>Windows are hidden when a visit begins, even those that have only just opened.</summary>
    [Fact]
    public void A_window_can_still_be_closed_after_a_visit()
    {
        var village = OpenScreens();
        var faults = new List<string>();
        foreach (var (name, open) in Windows())
        {
            open();
            client.Play(TapSeconds);
            SceneObject[] hidden = [.. UI_Manager.inst!.popup.Children.Where(window => window.Active)];
            foreach (var window in hidden)
                window.Active = false;
            client.Play(Pause);
            foreach (var window in hidden)
                window.Active = true;
            client.Play(slow.Contains(name) ? 4 : Pause);
            for (var press = 0; press < 3 && !OpenScreens().SequenceEqual(village); press++)
            {
                client.World.Input.Press(Key.Escape);
                client.World.Input.Release(Key.Escape);
                client.Play(Pause);
            }
            if (!OpenScreens().SequenceEqual(village))
                faults.Add($"{name}: {string.Join(", ", OpenScreens())}");
            CloseEverything();
        }
        Assert.Equal([], faults);
    }

    /// <summary>Otherwise a press would have no answer in some windows. Only questions are more important.</summary>
    [Fact]
    public void News_can_be_read_over_every_window()
    {
        const string News = "The stores are full.";
        var faults = new List<string>();
        foreach (var (name, open) in Windows())
        {
            open();
            client.Play(Pause);
            UI_VillageMenu.ShowToast(News);
            client.Play(Pause);
            var front = client
                .World.Interface.VisibleElements()
                .First(element => element.Words == News || element.Object.GetInParents<Window>() is not null);
            if (front.Words != News && front.Object.GetInParents<MessageBox>() is null)
                faults.Add($"{name}: {front.Object.Path}");
            CloseEverything();
        }
        Assert.Equal([], faults);
    }

    /// <summary>A second press on these buttons, a moment later, would close what the first one has opened.</summary>
    [Fact]
    public void A_double_click_leaves_open_what_a_click_opens()
    {
        foreach (
            var (window, button) in new[]
            {
                ("UI/Final/CommunityUI", "person-0"),
                ("UI/Final/CommunityUI_Tabs", "person-0"),
                ("UI/Final/UI_ShipUpgrade_1120", "Skill1"),
                ("UI/Final/UiLeague", "info"),
            }
        )
        {
            var opened = Click(window, button, 1);
            Assert.NotEmpty(opened);
            Assert.Equal(opened, Click(window, button, 2));
        }
    }

    /// <returns>What has appeared.</returns>
    HashSet<string> Click(string window, string button, int clicks)
    {
        Open(client.World.Templates.Find(window)!);
        client.Play(Pause);
        var before = Look();
        var place = client.World.Interface.VisibleElements().First(element => element.Object.Name == button).Place.Middle;
        for (var click = 0; click < clicks; click++)
        {
            client.World.Input.Touch(Input.Mouse, TouchPhase.Began, place);
            client.Play(TapSeconds);
            client.World.Input.Touch(Input.Mouse, TouchPhase.Ended, place);
            client.Play(TapSeconds);
        }
        client.Play(Pause);
        var after = Look();
        CloseEverything();
        after.ExceptWith(before);
        return after;
    }

    static void Open(Template template) => template.Sample!(template.Make(UI_Manager.inst!.popup));

    List<(string Name, Action Open)> Windows()
    {
        var grid = TFGrid.instance!;
        List<(string, Action)> windows =
        [
            ("a question", () => PopUp.ShowPopUp(1, "?", () => { })),
            ("research", () => grid.OpenPopUp(TFGrid.PopUpType.ACA)),
            ("intelligence", () => grid.OpenPopUp(TFGrid.PopUpType.INTEL)),
            ("building", () => grid.OpenPopUp(TFGrid.PopUpType.BUILDING)),
            ("settings", () => grid.OpenPopUp(TFGrid.PopUpType.OPTION)),
            ("shop", () => grid.OpenPopUp(TFGrid.PopUpType.SHOP)),
        ];
        foreach (var template in client.World.Templates.All.Where(template => template.Sample is not null).ToArray())
            if (!excluded.Contains(template.Path) && IsWindow(template))
                windows.Add((template.Path, () => Open(template)));
        return windows;
    }

    /// <summary>
    /// Whether a template is a window, not a collection of goods for artists. Those that are reused exist already, and are opened in
    /// another way.
    /// </summary>
    static bool IsWindow(Template template)
    {
        var made = template.Make(UI_Manager.inst!.popup);
        made.Destroy();
        return made.Get<Canvas>() is not null
            && made.Get<IPooled>() is null
            && !template.Path.StartsWith("Goods/", StringComparison.Ordinal);
    }

    void CloseEverything()
    {
        PopUp.PopupCancel();
        TFGrid.instance!.CloseWindows();
        client.Play(Pause);
    }

    /// <summary>Everything that is open, the front one first and the village last.</summary>
    string[] OpenScreens() =>
        [
            .. client
                .World.Interface.VisibleElements()
                .Where(element => element.Object.GetInParents<Layer>() is not { Touchable: false })
                .Select(element => element.Object.GetInParents<Canvas>()!.Object.Path)
                .Distinct(),
        ];

    HashSet<string> Look() => [.. client.World.Interface.VisibleElements().Select(element => element.Object.Path)];
}
