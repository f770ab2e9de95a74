namespace Foothold.Client;

/// <summary>What the freighter could look for, how long it is still away, or what it has brought.</summary>
public sealed partial class UI_Explore : Component
{
    const int Places = 3;

    /// <summary>Seconds between two goods that are shown one after the other.</summary>
    const float Pop = .3f;

    /// <summary>How far the ship sails to be out of the picture.</summary>
    const float PastTheEdge = 240;

    /// <summary>Seconds until it is there.</summary>
    const double Leaving = 0.8;

    /// <summary>The picture of what nobody knows yet.</summary>
    const string Hidden = "crate";

    public static readonly Template Template = new("UI_2/UiExplorePopUp", root => root.OnCanvas(Screens.Popups).Add<UI_Explore>().Build())
    {
        Sample = root =>
            root.Need<UI_Explore>()
                .Show(
                    Json.Parse("""{"state":"I","id_0":"BSIN","cnt_0":4800,"id_1":"PS03","cnt_1":2,"id_2":"UP03","cnt_2":3}"""),
                    900,
                    14400,
                    0
                ),
    };

    /// <summary>The goods are being shown one after the other.</summary>
    public bool aniIng;

    /// <summary>The dock that the ship leaves from.</summary>
    public Building? bld;

    Routine? watch;
    Routine? reveal;

    Json Record => bld!.infoJson!;
    static Json Cargo => UserData.instance!.data!["user_reward_transport"];

    public void Init(Building dock)
    {
        bld = dock;
        // A freighter whose way home the server didn't believe yet is asked for again
        if (Record["act_state"].Int == ActState.Voyage && !UserData.IsOrdered(dock))
            dock.Object.Need<BuildingExplore>().CheckExplore(false);
        ShowCargo(0);
        watch = Run(Watch());
        this.Shows(() => ShowCargo(0), "user_reward_transport");
    }

    /// <summary>The ship may come home while somebody looks.</summary>
    IEnumerator<Wait> Watch()
    {
        for (var shown = Cargo["state"].Text; bld.Exists(); )
        {
            if (Cargo["state"].Text != shown)
                ShowCargo(Pop);
            shown = Cargo["state"].Text;
            if (Record["act_end"].Double > Record["act_start"].Double)
                ShowVoyage(WorkProgress.Of(Record));
            yield return Wait.Seconds(1);
        }
        Close();
    }

    void ShowVoyage(WorkProgress way)
    {
        voyage.Value = way.Part;
        TFUtil.SetUiText(left, way.Left);
        // It passes beside what it has gone for
        if (voyage.Object.Active)
            ship.Hang(float.Lerp(.78f, 1, way.Part), .5f, 210, 210, -12, 6);
    }

    public void ChangeExplore(int isCash)
    {
        if (aniIng)
            return;
        VillageMain.res!.Pay(
            [SpecExplore.GetSpec(Record["lv"].Int)],
            paidWith =>
                WWWHelper.PostQueue(
                    "Explore/Refresh",
                    new() { ["bd_idx"] = Record["bd_idx"], ["is_cash"] = Math.Max(isCash, paidWith) },
                    answer =>
                    {
                        UserData.instance!.SetRewardTransPort(answer.data);
                        if (!IsDestroyed)
                            ShowCargo(Pop);
                    }
                ),
            closeTop: false
        );
    }

    public void GoExplore()
    {
        // The way here from a list of missing parts is open even while the dock is being improved
        if (Record["act_state"].Int != ActState.Idle)
        {
            needTime.Refuse(Lang.Get("ERR_ACT_STATE"));
            return;
        }
        Send(
            "Explore/Start",
            dock =>
            {
                dock.GoTransport();
                var record = dock.Object.Need<Building>().infoJson!;
                qz_socialhandler.Instance?.InsertLocalNotification(
                    Lang.Get("ps_transprt_return_msg_desc"),
                    3,
                    record["act_end"].Double - record["act_start"].Double
                );
            }
        );
        Run(SetSail());
    }

    /// <summary>The ship leaves the picture, and then there is nothing more to see here.</summary>
    IEnumerator<Wait> SetSail()
    {
        // The answer would show the voyage before the ship has gone
        watch?.Stop();
        needTime.Rest();
        needGold.Rest();
        SoundMng.Play("ship-horn");
        yield return World.Tweens.Position(ship.Object.Need<Box>()).By(new(PastTheEdge, 0), Leaving, Ease.InQuad).InRealTime();
        Close();
    }

    public void GetExplore()
    {
        var before = UserData.instance!.MyResource();
        Send(
            "Explore/ObtainReward",
            dock =>
            {
                dock.CheckExplore(false);
                // What finds no room comes by mail, and doesn't fly to the counters
                Effect.Instance.ResourceAction(
                    [0, 1, 2, 3, Rules.Goods.Gems],
                    dock.Object.Position,
                    [.. UserData.instance!.MyResource().Zip(before, (now, then) => (float)(now - then))],
                    [.. Res.maxCapacity, 1]
                );
            }
        );
        Close();
    }

    /// <summary>The dock goes on when the server agrees, whether somebody still looks or not.</summary>
    void Send(string path, Action<BuildingExplore> then)
    {
        var dock = bld!.Object.Need<BuildingExplore>();
        WWWHelper.PostQueue(
            path,
            new() { ["bd_idx"] = Record["bd_idx"] },
            _ =>
            {
                then(dock);
                if (dock.Object.Need<Building>().isSelected)
                    dock.ShowButton();
            },
            asker: dock
        );
    }

    public void Close() => Object.Destroy();
}
