namespace Foothold.Client;

/// <summary>The dock that freighters leave from.</summary>
public sealed class BuildingExplore : Component
{
    const int ShipIsBack = 4;
    const float AtDock = -32;
    const float AtSea = -150;

    const string OutwardPicture = "freighter-out";
    const string HomewardPicture = "freighter-home";

    /// <summary>The freighter's pictures for both directions.</summary>
    public static readonly string[] Pictures = [OutwardPicture, HomewardPicture];

    public static readonly Template CargoShip = new(
        "Ship/CargoShip",
        root => root.Add<SpriteView>(view => view.Picture = root.World.Sprites[OutwardPicture])
    );

    /// <summary>The seconds that the trip between the dock and the open sea takes, in either direction.</summary>
    public float transportTime = 100;
    public Vector3 cargoPosi = new(46, 0, AtDock);

    /// <summary>The freighter on the field.</summary>
    public SceneObject? cargo;

    /// <summary>The sign that the freighter is back.</summary>
    public UpgradeSign? gradePrefabs;

    /// <summary>The freighter's movement, out to sea or home.</summary>
    Tween? tw;

    Building Building => Object.Require<Building>();
    Json Record => Building.infoJson!;
    WorkBar Work => Object.GetOrAdd<WorkBar>();

    public void Init()
    {
        if (!cargo.Exists())
        {
            cargo = CargoShip.Make();
            cargo.Position = cargoPosi;
            cargo.Active = false;
            gradePrefabs = UpgradeSign.Template.Make<UpgradeSign>(UI_Manager.inst!.worldEntityBucket);
            gradePrefabs.Object.Require<UI_Fixing>().Init(Object, true, new(0, 1.9f, 0));
            gradePrefabs.Clicked += () =>
            {
                if (!UserData.IsOrdered(Building))
                    UI_Manager.inst!.Open<UI_Explore>("UI_2/UiExplorePopUp")?.Init(Building);
            };
        }
        CheckExplore(false);
    }

    public void CheckExplore(bool isStart)
    {
        if (Building.infoJson is null)
            return;
        if (Record.Level > 0)
            cargo!.Active = true;
        var isBack = UserData.instance!.data!.Cargo["state"].Text.Contains('C');
        gradePrefabs!.Object.Active = isBack;
        if (isBack)
        {
            gradePrefabs.Init(ShipIsBack);
            World.Tweens.Scale(gradePrefabs.Object).From(new(.2f), .5, Ease.OutElastic);
        }
        else if (Record.ActionState == ActState.Voyage)
        {
            Work.Follow(ActState.Voyage, CompleteExplore, End, SailHome);
            if (tw is null && Record.ActionEnd > UserData.ServerTime())
                Put(AtSea, HomewardPicture);
            return;
        }
        Moor();
    }

    /// <summary>Shows the freighter on the last part of its way home. Returns whether it has arrived.</summary>
    bool SailHome()
    {
        var left = (float)(Record.ActionEnd - UserData.ServerTime());
        if (left <= 0)
            Moor();
        else if (left <= transportTime && tw is not { IsDone: false })
        {
            Put(AtDock + left / transportTime * (AtSea - AtDock), HomewardPicture);
            tw = World.Tweens.Position(cargo!).To(cargoPosi, left, Ease.Linear);
        }
        return left <= 0;
    }

    /// <summary>Lets the freighter put to sea, once the server has accepted the order.</summary>
    public void GoTransport()
    {
        Building.sObj?.PlayEffect(SoundObject.SoundType.sailing);
        Moor();
        tw = World.Tweens.Position(cargo!).To(cargoPosi with { Z = AtSea }, transportTime, Ease.Linear);
        CheckExplore(true);
    }

    /// <summary>Asks the server to end the voyage.</summary>
    public void CompleteExplore(UserData.dataComplete? answered = null) =>
        WWWHelper.PostQueue("Explore/Complete", new() { UniqueId = Record.UniqueId }, answered, answered, this);

    void End()
    {
        Work.Clear();
        CheckExplore(false);
        UI_VillageMenu.ShowToast(Lang.Get("Toast_TransportReturn"));
        if (Building.isSelected)
            ShowButton();
    }

    void Moor()
    {
        tw?.Stop();
        tw = null;
        Put(AtDock, OutwardPicture);
    }

    void Put(float z, string look)
    {
        cargo!.Position = cargoPosi with { Z = z };
        cargo.Require<SpriteView>().Picture = World.Sprites[look];
    }

    public void ShowButton() => Building.ShowMenu();

    public void RemoveCargoShip()
    {
        tw?.Stop();
        cargo.OrNull()?.Destroy();
        gradePrefabs.OrNull()?.Object.Destroy();
    }

    protected override void OnDestroyed() => RemoveCargoShip();
}
