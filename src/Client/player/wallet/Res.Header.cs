namespace Foothold.Client;

/// <summary>The counters at the top of the screen. The wallet has the new amounts at once; the display catches up.</summary>
public sealed partial class Res
{
    const float HeaderSeconds = 1;

    /// <summary>The amounts on the counters, which take a moment to catch up with the real ones.</summary>
    public static ref float[] dispRes => ref Session.Now.Of<SessionState>().dispRes;

    public UI_HeaderResource? UI_Header;

    public bool uiInitialized => UI_Header.Exists();
    public SceneObject[] UI_Resource => UI_Header.OrNull()?.UI_Resource ?? [];
    public Label[] UI_ResourceLabel => UI_Header.OrNull()?.UI_ResourceLabel ?? [];
    public Label[] UI_ResourceMax => UI_Header.OrNull()?.UI_ResourceMax ?? [];
    public Bar[] UI_ResourceSlider => UI_Header.OrNull()?.UI_ResourceSlider ?? [];

    public void InitUI()
    {
        if (!uiInitialized)
            UI_Header = UI_HeaderResource.instance.OrNull();
    }

    public void SetRes(int[] amounts)
    {
        float[] before = [.. resource];
        for (var i = 0; i < amounts.Length; i++)
            resource[i] = amounts[i];
        Run(AnimateHeader(before));
    }

    /// <summary>Adds a battle's loot. Afterwards the caller's array holds the new amounts.</summary>
    public void PlusRes(int[] amounts)
    {
        for (var i = 0; i < amounts.Length; i++)
            amounts[i] = (int)Math.Clamp(resource[i] + amounts[i], 0, maxCapacity[i]);
        SetRes(amounts);
    }

    IEnumerator<Wait> AnimateHeader(float[] from)
    {
        InitUI();
        if (!uiInitialized)
            yield break;
        ShowCounters();
        for (var t = 0f; t <= HeaderSeconds; )
        {
            yield return Wait.Frame;
            t += Clock.FrameTime;
            for (var i = 0; i < resource.Length; i++)
            {
                // Unlike Lerp, this keeps whole numbers that don't change: the counter would show one less
                dispRes[i] = from[i] + (resource[i] - from[i]) * Math.Min(t, 1);
                ShowAmount(i, dispRes[i]);
            }
        }
    }

    public void RefreshResourceUI(bool doAnimate = false)
    {
        InitUI();
        if (doAnimate)
        {
            Run(AnimateHeader([.. dispRes]));
            return;
        }
        ShowCounters();
        for (var i = 0; i < resource.Length; i++)
            ShowAmount(i, resource[i]);
    }

    /// <summary>Shows the counters of all resources that can already be stored.</summary>
    void ShowCounters()
    {
        for (var i = 0; i < UI_ResourceMax.Length; i++)
        {
            UI_Resource[i].Active = maxCapacity[i] > 0;
            UI_ResourceMax[i].Text = Lang.Get("ui_resource_max", TFUtil.NumberFormat(maxCapacity[i]));
        }
    }

    void ShowAmount(int kind, float amount)
    {
        if (kind >= UI_ResourceLabel.Length)
            return;
        var label = UI_ResourceLabel[kind];
        label.Text = TFUtil.NumberFormat(amount);
        if (kind >= maxCapacity.Length)
            return;
        var full = maxCapacity[kind] > 0 ? amount / maxCapacity[kind] : 0;
        UI_ResourceSlider[kind].Value = full;
        label.Style = label.Style.In(full >= 1 ? Theme.BadOnDark : Theme.White);
    }

    public void OffAllResources()
    {
        foreach (var counter in UI_Resource.Take(Goods.Gems))
            counter.Active = false;
    }
}
