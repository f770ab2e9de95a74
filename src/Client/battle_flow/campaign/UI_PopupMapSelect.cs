using System.Globalization;

namespace Foothold.Client;

/// <summary>The map of a campaign: its coast from high above, with a flag for each battle.</summary>
public sealed partial class UI_PopupMapSelect : Component, ILeavable
{
    // The size of the map's picture
    const float Width = 2400;
    const float Height = 1360;

    /// <summary>How far the land and its mirror images overlap, so that there is no gap between their edges.</summary>
    const float Overlap = 2;

    /// <summary>The distance between two footsteps on the path from flag to flag.</summary>
    const float StepDistance = 33;

    /// <summary>How much room the footsteps leave around a flag.</summary>
    const float FlagRoom = 60;

    public static IEnumerable<Template> Templates =>
        [.. Places().Keys.Select(stage => int.Parse(stage, CultureInfo.InvariantCulture) / 1000).Distinct().Select(MapOf), RestoreButton];

    public static UI_PopupMapSelect? instance => World.The<UI_PopupMapSelect>();

    /// <summary>The flag that was selected last.</summary>
    internal qz_mapselectListItem? SelectedStage;

    /// <summary>The number of the battle from which the player returns, if it had been won before. Otherwise the newest is selected.</summary>
    internal string? FoughtAgain;

    /// <summary>How far the battles extend from the middle of the map to its sides.</summary>
    float reach = Width / 2;

    public Box land = null!;
    public Box? skyObjects;
    public Box? onLandobjects;
    public SceneObject? backbutton;

    /// <summary>
    /// The place of each battle on its campaign's map, as fractions of the picture's size. Content for a preview may have none.
    /// </summary>
    static Dictionary<string, Vector2> Places()
    {
        var file = Path.Combine(Game.Content, "campaigns", "stages.tsv");
        return (File.Exists(file) ? File.ReadLines(file) : [])
            .Select(line => line.Split('\t'))
            .ToDictionary(cells => cells[0], cells => new Vector2(Read(cells[1]), Read(cells[2])));
    }

    static float Read(string part) => float.Parse(part, CultureInfo.InvariantCulture);

    static Template MapOf(int story) =>
        new($"UI_2/PopupMapSelect_prr{story}", root => root.OnCanvas(Screens.Popups).Add<UI_PopupMapSelect>().Build(story));

    static Template RestoreButton =>
        new(
            "UI/Final/StageRestoreButton",
            root =>
            {
                root.Add<Box>().AnchorAt(0, 0, 132, 132, 24, 24);
                root.IconButton("helmet", Lang.Get("ui_btn_refill"), Theme.Steel, root.Add<qz_restorebutton>().Restore);
            }
        );

    void Build(int story)
    {
        this.Tint(Theme.SlateDeep).Fill();
        Object.Add<Ground>(ground => ground.Map = this);
        land = BuildLayer("Background_t", Nations.Attack($"map_{story}"), Overlap);
        onLandobjects = this.Group("pointobjects_t").AnchorAt(.5f, .5f, Width, Height);
        // The map isn't mirrored in languages that are written from right to left
        onLandobjects.Object.Add<Layer>(layer => layer.IsUpright = true);
        BuildFlags(story);
        // Clouds are translucent: where they overlapped, there would be a bright line
        skyObjects = BuildLayer("buttonContent_t", "map_clouds", overlap: 0);
        skyObjects.Get<Image>()!.StopsTouches = false;
        backbutton = this.IconButton("back", "", Theme.Steel, BackToCampaignSelect).At(24, 24, 96, 96).Object;
        backbutton.Name = "BtnBack_t";
        BuildTitle(story);
    }

    Box BuildLayer(string name, string picture, float overlap)
    {
        var layer = BuildPicture(this, name, picture).AnchorAt(.5f, .5f, Width, Height);
        // Where the screen shows more than the map, it continues as its own mirror image
        for (var x = -1; x <= 1; x++)
        for (var y = -1; y <= 1; y++)
        {
            if (x == 0 && y == 0)
                continue;
            var beyond = BuildPicture(layer, "Beyond", picture)
                .AnchorAt(.5f, .5f, Width, Height, x * (Width - overlap), y * (Height - overlap));
            beyond.StopsTouches = false;
            beyond.Object.LocalScale = new(x == 0 ? 1 : -1, y == 0 ? 1 : -1, 1);
        }
        return layer.Object.Require<Box>();
    }

    static Image BuildPicture(Thing parent, string name, string picture) =>
        parent.Put<Image>(
            name,
            image =>
            {
                image.Picture = picture;
                image.CoversBox = true;
            }
        );

    void BuildFlags(int story)
    {
        var size = new Vector2(Width, -Height);
        var places = Places();
        // The server's tables may already have stages that this version's maps don't
        Vector2[] flags =
        [
            .. CampaignStage
                .Of(story)
                .TakeWhile(stage => places.ContainsKey(stage.Key))
                .Select(stage => (places[stage.Key] - new Vector2(.5f)) * size),
        ];
        if (flags.Length > 0)
            reach = flags.Max(flag => MathF.Abs(flag.X)) + FlagRoom;
        for (var i = 1; i < flags.Length; i++)
            BuildPath(flags[i - 1], flags[i], isOpen: new CampaignStage(story, i + 1).IsOpen);
        for (var i = 0; i < flags.Length; i++)
        {
            var flag = qz_mapselectListItem.Template.Make<qz_mapselectListItem>(onLandobjects!.Object);
            flag.storyIndex = $"{story}";
            flag.stageIndex = $"{i + 1}";
            flag.Object.Require<Box>().Position = flags[i];
        }
    }

    /// <summary>Builds the footsteps from one battle to the next, golden as far as the player has come.</summary>
    void BuildPath(Vector2 from, Vector2 to, bool isOpen)
    {
        var length = Vector2.Distance(from, to);
        for (var at = FlagRoom; at < length - FlagRoom; at += StepDistance)
        {
            var place = Vector2.Lerp(from, to, at / length);
            onLandobjects!.Surface(BattleSurfaces.Footprint(isOpen), "Step").AnchorAt(.5f, .5f, 18, 18, place.X, place.Y);
        }
    }

    void BuildTitle(int story)
    {
        var title = this.Plate("Title_t", 18).At(138, 24, 0, 96);
        title.AsRow(15, new(30, 0));
        // After a battle the map opens without its campaign's card
        var name = Lang.Get(qz_pvedata.GetStorySpec($"{story}")?.story_name ?? "");
        UI_CampaignScrollItem.currentSelectedStageName = name;
        title.Text(name, Theme.OnField(Theme.Title).In(Theme.Cream)).Named("Text");
        title.Picture("star", 48);
        var stars = UI_CampaignScrollItem.Count(story);
        title.Text(TFUtil.OutOf(stars.Won, stars.All), Theme.OnDark(Theme.Strong, Weight.Heavy));
    }

    protected override void OnDestroyed() => qz_popupstageinfo.instance.OrNull()?.Close();

    protected override void OnStarted()
    {
        qz_bundlemanager.GetSafePrefab("UI/Final/StageRestoreButton")!.Make(Object);
        if (UI_PopupBattle.instance.OrNull() is null && UI_Manager.inst.OrNull() is { } screen)
        {
            // After a battle, the way back leads to the campaigns
            screen.Open("UI_2/PopupBattle_prr")?.Require<UI_PopupBattle>().InitWithCampaginSelect();
            Object.SetParent(Object.Parent, keepWorldPlace: false);
            Object.Require<Canvas>().ToFront();
        }
        // The flags select the newest battle in their own first frame
        Run(ShowNext());
    }

    IEnumerator<Wait> ShowNext()
    {
        yield return Wait.Frame;
        var next = Object.GetInChildren<qz_mapselectListItem>().FirstOrDefault(flag => flag.stageIndex == FoughtAgain) ?? SelectedStage;
        next.OrNull()?.GoBattle();
    }

    public void EnterBattle(string _storyIndex, string _stageIndex, bool _isReplay) => StageBattle.Enter(_storyIndex, _stageIndex);

    public void Close()
    {
        UI_PopupBattle.instance.OrNull()?.Close();
        Object.Destroy();
    }

    void ILeavable.Leave() => BackToCampaignSelect();

    /// <summary>Closes the map. The list of campaigns is underneath.</summary>
    public void BackToCampaignSelect()
    {
        AdManagerNew.instance.OrNull()?.ShowBannerAd();
        Object.Destroy();
    }
}
