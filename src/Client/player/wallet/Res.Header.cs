namespace Foothold.Client;

/// <summary>The counters on top of the screen. The wallet holds the new amounts at once; what is shown runs after them.</summary>
public sealed partial class Res
{
    const float HeaderSeconds = 1;
    const float NearEnough = 5;

    public bool uiInitialized;
    public bool uiUpdating;
    public float updatingSpeed = 5;
    public UI_HeaderResource? UI_Header;
    public SceneObject[] UI_Resource = [];
    public Label[] UI_ResourceLabel = [];
    public Label[] UI_ResourceMax = [];
    public Bar[] UI_ResourceSlider = [];

    public void InitUI()
    {
        if (uiInitialized || UI_HeaderResource.instance.OrNone() is not { } header)
            return;
        UI_Header = header;
        UI_Resource = header.UI_Resource;
        UI_ResourceLabel = header.UI_ResourceLabel;
        UI_ResourceSlider = header.UI_ResourceSlider;
        UI_ResourceMax = header.UI_ResourceMax;
        uiInitialized = true;
    }

    public void SetRes(int[] amounts) => Run(AnimateHeader(amounts));

    /// <summary>Loot of a battle. The caller's array holds the new amounts afterwards.</summary>
    public void PlusRes(int[] amounts)
    {
        for (var i = 0; i < amounts.Length; i++)
            amounts[i] = (int)Math.Clamp(resource[i] + amounts[i], 0, maxCapacity[i]);
        Run(AnimateHeader(amounts));
    }

    IEnumerator<Wait> AnimateHeader(int[] amounts)
    {
        InitUI();
        float[] from = [.. resource];
        for (var i = 0; i < amounts.Length; i++)
            resource[i] = amounts[i];
        if (!uiInitialized)
            yield break;
        ShowCounters();
        for (var t = 0f; t <= HeaderSeconds; )
        {
            yield return Wait.Frame;
            t += Clock.FrameTime;
            for (var i = 0; i < amounts.Length; i++)
                ShowAmount(i, float.Lerp(from[i], amounts[i], Math.Min(t, 1)));
        }
    }

    public void RefreshResourceUI(bool doAnimate = false)
    {
        InitUI();
        if (!uiInitialized)
            return;
        ShowCounters();
        if (doAnimate)
        {
            if (!uiUpdating)
                Run(ChaseAmounts());
        }
        else if (uiUpdating)
            resource.AsSpan().CopyTo(dispRes);
        else
            for (var i = 0; i < UI_ResourceLabel.Length; i++)
                ShowAmount(i, resource[i]);
    }

    IEnumerator<Wait> ChaseAmounts()
    {
        uiUpdating = true;
        for (var moves = true; moves; )
        {
            yield return Wait.Frame;
            moves = false;
            for (var i = 0; i < dispRes.Length; i++)
            {
                var way = (int)(resource[i] - dispRes[i]);
                if (way == 0)
                    continue;
                var isFar = MathF.Abs(way) > NearEnough;
                dispRes[i] = isFar ? float.Lerp(dispRes[i], resource[i], Math.Clamp(Clock.FrameTime * updatingSpeed, 0, 1)) : resource[i];
                moves |= isFar;
                ShowAmount(i, dispRes[i]);
            }
        }
        uiUpdating = false;
    }

    /// <summary>A resource that nothing can hold yet has no counter.</summary>
    void ShowCounters()
    {
        for (var i = 0; i < maxCapacity.Length; i++)
        {
            UI_Resource[i].Active = maxCapacity[i] > 0;
            UI_ResourceMax[i].Text = "Max: " + TFUtil.NumberFormat(maxCapacity[i]);
        }
    }

    void ShowAmount(int slot, float amount)
    {
        if (!UI_ResourceLabel[slot].Exists())
            return;
        UI_ResourceLabel[slot].Text = TFUtil.NumberFormat(amount);
        if (slot >= maxCapacity.Length)
            return;
        var full = maxCapacity[slot] > 0 ? amount / maxCapacity[slot] : 0;
        UI_ResourceSlider[slot].Value = full;
        UI_ResourceLabel[slot].Style = UI_ResourceLabel[slot].Style.In(full >= 1 ? Look.BadOnDark : Look.White);
    }

    public void OffAllResources()
    {
        for (var i = 0; i < Math.Min(4, UI_Resource.Length); i++)
            UI_Resource[i].Active = false;
    }

    /// <summary>Shows what the counters would say with these amounts, and changes nothing.</summary>
    public void AddTemporalRes(int[] amounts)
    {
        for (var i = 0; i < Math.Min(amounts.Length, UI_ResourceLabel.Length); i++)
            UI_ResourceLabel[i].Text = TFUtil.NumberFormat(resource[i] + amounts[i]);
    }

    public void SetRes_Back(int[] amounts)
    {
        for (var i = 0; i < amounts.Length; i++)
            resource[i] = dispRes[i] = amounts[i];
        RefreshResourceUI();
    }

    public void UpdateExpUI()
    {
        for (var i = 0; i < UI_ResourceLabel.Length; i++)
            UI_ResourceLabel[i].Text = TFUtil.NumberFormat(resource[i]);
    }
}
