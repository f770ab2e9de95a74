namespace Foothold.Client;

/// <summary>The signs over the intelligence office: how long an agent will be away, or that the agent is back.</summary>
public sealed class qz_intelStatus : Component
{
    const int AgentIsBack = 5;

    // The heights of the signs over the office. While it is being upgraded, they are above that progress bar
    const float UsualHeight = 1.9f;
    const float HeightAtWork = 4;

    public static qz_intelStatus? instance => World.The<qz_intelStatus>();

    readonly List<qz_spyProgress> progress = [];
    UpgradeSign? sign;

    /// <summary>Whether an agent is away, or is back but hasn't reported yet.</summary>
    public bool isOnSpying;

    Vector3 Above => new(0, Object.Require<Building>().IsUnderWork ? HeightAtWork : UsualHeight, 0);

    /// <summary>Updates the signs. Each progress bar calls this when it is full.</summary>
    public void Refresh()
    {
        Json[] missions = [.. Dossier.Missions];
        var isBack = Array.Exists(missions, file => file.MissionEnd <= UserData.ServerTime() && file.ReportState.Contains('N'));
        isOnSpying = missions.Length > 0;
        if (isBack || !isOnSpying)
            RemoveBars();
        else
            foreach (var mission in missions)
                ShowProgress(mission);
        ShowStatus(isBack);
    }

    void ShowProgress(Json mission)
    {
        var id = $"{mission.SpyTarget}";
        if (progress.Find(known => known.Exists() && known.id == id) is not { } bar)
        {
            bar = qz_spyProgress.Template.Make<qz_spyProgress>(UI_Manager.inst!.worldEntityBucket);
            bar.id = id;
            bar.otc = () =>
            {
                if (!IsDestroyed)
                    Refresh();
            };
            progress.Add(bar);
        }
        bar.Object.Require<UI_Fixing>().Init(Object, true, Above);
        bar.interval = mission.MissionEnd - mission.MissionStart;
        bar.endTime = mission.MissionEnd;
    }

    void ShowStatus(bool isBack)
    {
        if (isBack && !sign.Exists())
        {
            sign = UpgradeSign.Template.Make<UpgradeSign>(UI_Manager.inst!.worldEntityBucket);
            sign.Init(AgentIsBack);
            sign.Clicked += () => UI_Manager.inst!.Open("UI_2/PopupIntelActive_tr");
            World.Tweens.Scale(sign.Object).From(new(.2f), .5, Ease.OutElastic);
        }
        if (!sign.Exists())
            return;
        sign.Object.Require<UI_Fixing>().Init(Object, true, Above);
        sign.Object.Active = isBack;
    }

    void RemoveBars()
    {
        foreach (var bar in progress)
            if (bar.Exists())
                bar.Object.Destroy();
        progress.Clear();
    }

    /// <summary>Removes the office's progress bars and sign from the field.</summary>
    public void DeleteObj()
    {
        RemoveBars();
        if (sign.Exists())
            sign.Object.Destroy();
    }
}
