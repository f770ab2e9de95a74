#pragma warning disable CS8981 // The market is known by this name everywhere
using System.Globalization;

namespace Foothold.Client;

/// <summary>The market for rare parts and skills. Until it opens it tells where else the wanted ones are.</summary>
public sealed partial class blackmarketscript : Component
{
    public static readonly Template Template = new("UI_2/blackmarketLayer0103", root => root.OnCanvas(Screens.Popups + 1).Add<blackmarketscript>().Build())
    {
        Sample = root => root.Need<blackmarketscript>().OpenWith("PS00"),
    };

    KitTile tile = null!;
    Label name = null!, held = null!, star = null!;
    SceneObject make = null!;
    int wanted;

    void Build()
    {
        this.Dim();
        var window = this.Case(new(Case.Small.X, 540), Lang.Get("ui_btn_get_parts")).PoppingIn();
        window.Closing += Close;
        var page = window.Page;
        tile = page.KitTile(new("crate", 0), 138).At(24, 24, 138, 138);
        name = page.Text("", Look.OnPaper(Look.Strong, Weight.Heavy)).AtTop(24, 36, 186, 24);
        held = page.Text("", Look.Quiet(Look.Body)).AtTop(63, 33, 186, 24);
        star = page.Text("", Look.OnPaper(Look.Body, Weight.Bold), wrap: Wrap.Twice).AtTop(99, 63, 186, 24);
        page.Text(Lang.Get("ui_market_closed"), Look.Quiet(Look.Body), Align.Center, Wrap.Words).AtTop(180, 42, 24, 24);
        var ways = page.Row(18, name: "Ways").AtBottom(24, 150, 24, 24);
        make = ways.Way("hammer", "ui_factory_parts_make_btn", () => Leave(() => PartsWays.Make(wanted))).Object;
        ways.Way("ship", "ui_btn_voyage", () => Leave(PartsWays.Sail));
        ways.Way("battle", "ui_btn_battle", PartsWays.Fight);
    }

    void Leave(Action go)
    {
        Close();
        go();
    }

    /// <param name="parts">What is looked for: "PS" or "SK", and its number.</param>
    public void OpenWith(string parts)
    {
        var (user, number, isPart) = (UserData.instance!, int.Parse(parts.AsSpan(2), CultureInfo.InvariantCulture), parts.StartsWith("PS", StringComparison.Ordinal));
        wanted = number;
        tile.Show(new(new PopupIntelActive.SpyRewardItem(parts).icon ?? "crate", 0));
        TFUtil.SetUiText(name, Lang.Get(isPart ? SpecParts.GetSpecWithId(number).name : SpecSkill.GetSpecWithId(number).name));
        TFUtil.SetUiText(held, Lang.Get("ui_part_held", World.Language.Number(isPart ? user.PartsHeld(number) : user.GetSkillParts()[$"sp{number}"].Int)));
        TFUtil.SetUiText(star, PartsWays.NextStar(parts) is var (stage, count) ? Lang.Get("ui_parts_next_star", Lang.Get(stage), World.Language.Number(count)) : "");
        // No factory makes skills
        make.Active = isPart;
    }

    public void Close() => Object.Destroy();
}
