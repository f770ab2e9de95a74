namespace Foothold.Client;

/// <summary>The freighter's window: the goods it could look for, its voyage, or its cargo.</summary>
public sealed partial class UI_Explore : Component
{
    const int Places = 3;

    /// <summary>Seconds between two goods when they appear one after another.</summary>
    const float GoodsInterval = .3f;

    /// <summary>The distance that takes the ship out of the picture.</summary>
    const float SailDistance = 240;

    /// <summary>The seconds that the ship takes to leave the picture.</summary>
    const double SailSeconds = 0.8;

    /// <summary>The picture for goods that are still a secret.</summary>
    const string Hidden = "crate";

    public static readonly Template Template = new("UI_2/UiExplorePopUp", root => root.OnCanvas(Screens.Popups).Add<UI_Explore>().Build())
    {
        Sample = root =>
            root.Require<UI_Explore>()
                .Show(
                    Json.Parse("""{"state":"I","id_0":"BSIN","cnt_0":4800,"id_1":"PS03","cnt_1":2,"id_2":"UP03","cnt_2":3}"""),
                    900,
                    14400,
                    0
                ),
    };

    /// <summary>Whether the goods are currently appearing one by one.</summary>
    public bool aniIng;

    /// <summary>The dock that the ship leaves from.</summary>
    public Building? bld;

    /// <summary>The state of the cargo on display.</summary>
    string shownState = "";
    bool isLeaving;
    Routine? reveal;

    Json Record => bld!.infoJson!;
    static Json Cargo => UserData.instance!.data!.Cargo;

    public void Init(Building dock)
    {
        bld = dock;
        ShowCargo(0);
        this.Shows(Refresh, "user", "user_reward_transport");
        this.ShowsTime(() =>
        {
            if (bld.Current is null)
                Close();
            else if (!isLeaving && Record.ActionEnd > Record.ActionStart)
                ShowVoyage(WorkProgress.Of(Record));
        });
    }

    /// <summary>Updates the window while it is open, because the ship may come home.</summary>
    void Refresh()
    {
        // After an order, the ship leaves the picture before the answer shows the voyage
        if (isLeaving)
            return;
        if (Cargo["state"].Text != shownState)
            ShowCargo(GoodsInterval);
        else if (!aniIng)
            ShowCargo(0);
    }

    void ShowVoyage(WorkProgress progress)
    {
        voyage.Value = progress.Done;
        TFUtil.SetUiText(left, progress.TimeLeft);
        // The ship only moves beside the goods, so that it doesn't cover them
        if (voyage.Object.Active)
            ship.AnchorAt(float.Lerp(.78f, 1, progress.Done), .5f, 210, 210, -12, 6);
    }

    public void ChangeExplore(int isCash)
    {
        if (aniIng || UserData.IsOrdered(bld!))
            return;
        // The link from a list of missing parts works even before the dock is finished
        if (Record.Level < 1)
        {
            needGold.Refuse(Lang.Get("ERR_ACT_STATE"));
            return;
        }
        VillageMain.res!.Pay(
            [SpecExplore.GetSpec(Record.Level)],
            paidWith =>
                WWWHelper.PostQueue(
                    "Explore/Refresh",
                    new() { UniqueId = Record.UniqueId, PaymentType = Math.Max(isCash, paidWith) },
                    answer =>
                    {
                        UserData.instance!.SetRewardTransPort(answer.data);
                        if (!IsDestroyed)
                            ShowCargo(GoodsInterval);
                    }
                ),
            closeTop: false
        );
    }

    public void GoExplore()
    {
        // The link from a list of missing parts works even while the dock is being upgraded. Nor can the ship leave while
        // its goods are being exchanged for others
        if (Record.ActionState != ActState.Idle || UserData.IsOrdered(bld!))
        {
            needTime.Refuse(Lang.Get("ERR_ACT_STATE"));
            return;
        }
        Send(
            "Explore/Start",
            dock =>
            {
                dock.GoTransport();
                var record = dock.Object.Require<Building>().infoJson!;
                qz_socialhandler.Instance?.InsertLocalNotification(
                    Lang.Get("ps_transprt_return_msg_desc"),
                    3,
                    record.ActionEnd - record.ActionStart
                );
            }
        );
        Run(SetSail());
    }

    /// <summary>Lets the ship leave the picture, and then closes the window.</summary>
    IEnumerator<Wait> SetSail()
    {
        isLeaving = true;
        needTime.BeginBusy();
        needGold.BeginBusy();
        SoundMng.Play("ship-horn");
        yield return World.Tweens.Position(ship.Object.Require<Box>()).By(new(SailDistance, 0), SailSeconds, Ease.InQuad).InRealTime();
        Close();
    }

    public void GetExplore()
    {
        Send(
            "Explore/ObtainReward",
            dock =>
            {
                dock.CheckExplore(false);
                // Whatever doesn't fit into the stores comes by mail, and doesn't fly to the counters
                Effect.Instance.ResourceAction(
                    [0, 1, 2, 3, Rules.Goods.Gems],
                    dock.Object.Position,
                    [.. UserData.instance!.gained],
                    [.. Res.maxCapacity, 1]
                );
            }
        );
        Close();
    }

    /// <summary>
    /// Sends an order. The dock carries it out once the server has accepted it, even if the window is closed by then.
    /// </summary>
    void Send(string path, Action<BuildingExplore> then)
    {
        var dock = bld!;
        WWWHelper.PostQueue(
            path,
            new() { UniqueId = Record.UniqueId },
            _ =>
            {
                if (dock.Current is not { } current)
                    return;
                then(current.Object.Require<BuildingExplore>());
                if (current.isSelected)
                    current.ShowMenu();
            }
        );
    }

    public void Close() => Object.Destroy();
}
