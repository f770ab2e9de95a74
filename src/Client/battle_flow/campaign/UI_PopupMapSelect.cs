using System.Globalization;

namespace Foothold.Client;

/// <summary>
/// The open campaign's coast from high above, with a flag for each of its
/// battles. Land and clouds drift against each other.
/// </summary>
public sealed partial class UI_PopupMapSelect : Component
{
    const int Campaigns = 6;
    const float Wide = 2400;
    const float High = 1360;
    const float Step = 33;
    const float FlagRoom = 60;
    const float LandPull = .05f;
    const float SkyPull = .025f;
    const float MostDrift = 2;

    public static readonly IReadOnlyList<Template> Templates =
    [
        .. Enumerable
            .Range(1, Campaigns)
            .Select(story => new Template(
                $"UI_2/PopupMapSelect_prr{story}",
                root => root.OnCanvas(Screens.Popups).Add<UI_PopupMapSelect>().Build(story)
            )),
        RestoreKey,
    ];

    static Template RestoreKey =>
        new(
            "UI/Final/StageRestoreButton",
            root =>
            {
                root.Add<Box>().Hang(0, 0, 132, 132, 24, 24);
                root.IconKey("helmet", Lang.Get("ui_btn_refill"), Look.Steel, root.Add<qz_restorebutton>().Restore);
            }
        );

    public static UI_PopupMapSelect? instance;

    public Box land = null!;
    public Box? skyObjects;
    public Box? onLandobjects;
    public SceneObject? backbutton;
    public float landOriginalPositionX;
    public float landOriginalPositionY;
    public float skyOriginalPositionX;
    public float skyOriginalPositionY;
    public float landTargetOffsetX;
    public float landTargetOffsetY;
    public float skyTargetOffsetX;
    public float skyTargetOffsetY;
    public float targetpickingtimestack;
    public float friction = 0.97f;
    Row title = null!;

    /// <summary>Where on their maps the battles are, in parts of the picture.</summary>
    static readonly Lazy<ILookup<string, Vector2>> places = new(() =>
        File.ReadLines(Path.Combine(Game.Content, "campaigns", "stages.tsv"))
            .Select(line => line.Split('\t'))
            .OrderBy(cells => int.Parse(cells[1], CultureInfo.InvariantCulture))
            .ToLookup(
                cells => cells[0],
                cells => new Vector2(
                    float.Parse(cells[2], CultureInfo.InvariantCulture),
                    float.Parse(cells[3], CultureInfo.InvariantCulture)
                )
            )
    );

    void Build(int story)
    {
        this.Tint(Look.SlateDeep).Fill();
        land = Layer("Background_t", $"map_{story}");
        onLandobjects = this.Group("pointobjects_t").Hang(.5f, .5f, Wide, High);
        // The coast is the same in every language
        onLandobjects.Object.Add<Layer>(layer => layer.IsUpright = true);
        var flags = places
            .Value[story.ToString(CultureInfo.InvariantCulture)]
            .Select(place => (place - new Vector2(.5f)) * new Vector2(Wide, -High))
            .ToArray();
        for (var i = 1; i < flags.Length; i++)
            BuildWay(flags[i - 1], flags[i], qz_mapselectListItem.IsOpen(story, i + 1));
        for (var i = 0; i < flags.Length; i++)
        {
            var flag = qz_mapselectListItem.Template.Make<qz_mapselectListItem>(onLandobjects.Object);
            flag.storyIndex = $"{story}";
            flag.stageIndex = $"{i + 1}";
            flag.Object.Need<Box>().Position = flags[i];
        }
        skyObjects = Layer("buttonContent_t", "map_clouds");
        skyObjects.Get<Image>()!.StopsTouches = false;
        backbutton = this.IconKey("back", "", Look.Steel, BackToCampaignSelect).At(24, 24, 96, 96).Object;
        backbutton.Name = "BtnBack_t";
        var plate = this.Plate("Title_t", 18).At(138, 24, 0, 96);
        title = plate.Object.Add<Row>(row =>
        {
            row.Spacing = 15;
            row.Padding = new(30, 0);
        });
        title.Text(UI_CampaignScrollItem.currentSelectedStageName, Look.OnField(Look.Title).In(Look.Cream)).Named("Text");
        title.Picture("star", 48);
        var (won, all, _) = UI_CampaignScrollItem.Count(story);
        title.Text($"{World.Language.Number(won)} / {World.Language.Number(all)}", Look.OnDark(Look.Strong, Weight.Heavy));

        Box Layer(string name, string picture)
        {
            var layer = this.Put<Image>(
                    name,
                    image =>
                    {
                        image.Picture = picture;
                        image.KeepsAspect = false;
                    }
                )
                .Hang(.5f, .5f, Wide, High);
            // It may end behind the window of a battle: round the edges of that window its mirror image goes on
            layer
                .Put<Image>(
                    "Beyond",
                    image =>
                    {
                        image.Picture = picture;
                        image.KeepsAspect = false;
                        image.StopsTouches = false;
                    }
                )
                .Hang(.5f, .5f, Wide, High, Wide)
                .Object.LocalScale = new(-1, 1, 1);
            return layer.Object.Need<Box>();
        }
    }

    /// <summary>Steps from battle to battle, golden as far as the player has come.</summary>
    void BuildWay(Vector2 from, Vector2 to, bool isTaken)
    {
        var way = to - from;
        for (var at = FlagRoom; at < way.Length() - FlagRoom; at += Step)
        {
            var place = from + way / way.Length() * at;
            onLandobjects!.Surface(BattleSurfaces.Step(isTaken), "Step").Hang(.5f, .5f, 18, 18, place.X, place.Y);
        }
    }

    protected override void OnCreated() => instance = this;

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
        qz_popupstageinfo.instance.OrNone()?.Close();
    }

    protected override void OnStarted()
    {
        qz_bundlemanager.GetSafePrefab("UI/Final/StageRestoreButton")!.Make(Object);
        if (UI_PopupBattle.instance.OrNone() is null && UI_Manager.inst.OrNone() is { } screen)
        {
            // After a battle: the way back leads to the campaigns
            screen.Open("UI_2/PopupBattle_prr")?.Need<UI_PopupBattle>().InitWithCampaginSelect();
            Object.SetParent(Object.Parent, keepWorldPlace: false);
            Object.Need<Canvas>().ToFront();
        }
        // The flags choose the newest battle in their own first frame
        Run(ShowNewest());
    }

    static IEnumerator<Wait> ShowNewest()
    {
        yield return Wait.Frame;
        qz_mapselectListItem.selectedbefore.OrNone()?.GoBattle();
    }

    /// <summary>Glides until this place lies in the free part beside the window of the battle.</summary>
    public void Show(Box place)
    {
        var at = Growth * (World.Language.RightToLeft ? place.Position * new Vector2(-1, 1) : place.Position);
        // The land may end behind the window
        Glide(Vector2.Clamp(new Vector2(-qz_popupstageinfo.Side / 2, 0) - at, -Room - new Vector2(qz_popupstageinfo.Side, 0), Room));
    }

    /// <summary>Without a window the land fills the screen again.</summary>
    public void Rest() => Glide(Vector2.Clamp(new(landOriginalPositionX, landOriginalPositionY), -Room, Room));

    /// <summary>On very wide and very high screens the land grows until it fills them.</summary>
    float Growth
    {
        get
        {
            var screen = Object.Need<Box>().Area;
            return MathF.Max(1, MathF.Max((screen.Width + 2 * MostDrift) / Wide, (screen.Height + 2 * MostDrift) / High));
        }
    }

    /// <summary>How far it can go to each side.</summary>
    Vector2 Room
    {
        get
        {
            var screen = Object.Need<Box>().Area;
            return Vector2.Max(
                Vector2.Zero,
                (Growth * new Vector2(Wide, High) - new Vector2(screen.Width, screen.Height)) / 2 - new Vector2(MostDrift)
            );
        }
    }

    void Glide(Vector2 to)
    {
        (landOriginalPositionX, landOriginalPositionY) = (to.X, to.Y);
        (skyOriginalPositionX, skyOriginalPositionY) = (to.X * .5f, to.Y * .5f);
    }

    protected override void OnFrame()
    {
        targetpickingtimestack -= Clock.FrameTime;
        if (targetpickingtimestack <= 0)
        {
            targetpickingtimestack = World.Effects.Between(1f, 3f);
            landTargetOffsetX = World.Effects.Between(-MostDrift, MostDrift);
            landTargetOffsetY = World.Effects.Between(-MostDrift, MostDrift);
            (skyTargetOffsetX, skyTargetOffsetY) = (-landTargetOffsetX, -landTargetOffsetY);
        }
        land.Object.LocalScale = onLandobjects!.Object.LocalScale = skyObjects!.Object.LocalScale = new(Growth);
        land.Position = Vector2.Lerp(
            land.Position,
            new(landOriginalPositionX + landTargetOffsetX, landOriginalPositionY + landTargetOffsetY),
            LandPull
        );
        onLandobjects.Position = land.Position;
        skyObjects.Position = Vector2.Lerp(
            skyObjects.Position,
            new(skyOriginalPositionX + skyTargetOffsetX, skyOriginalPositionY + skyTargetOffsetY),
            SkyPull
        );
        landTargetOffsetX *= friction;
        landTargetOffsetY *= friction;
        skyTargetOffsetX *= friction;
        skyTargetOffsetY *= friction;
    }

    public void EnterBattle(string _storyIndex, string _stageIndex, bool _isReplay) => StageBattle.Enter(_storyIndex, _stageIndex);

    public void Close()
    {
        UI_PopupBattle.instance.OrNone()?.Close();
        Object.Destroy();
    }

    /// <summary>The campaigns lie below the map.</summary>
    public void BackToCampaignSelect()
    {
        AdManagerNew.instance.OrNone()?.ShowBannerAd();
        Object.Destroy();
    }
}
