namespace Foothold.Client;

/// <summary>
/// What a building is busy with, the time left, and the button that finishes it for gems. While the building itself is being upgraded,
/// it takes no orders either.
/// </summary>
sealed class RunningOrder : Component
{
    Building? building;
    string orderWords = "";
    Action<bool>? visibilityChanged;
    Action? ended;
    SceneObject card = null!;
    Image picture = null!;
    Label name = null!;
    Label state = null!;
    Label left = null!;
    Bar bar = null!;
    Button finish = null!;

    /// <summary>The seconds currently displayed. Null while the building is idle.</summary>
    int? shownSeconds;

    /// <param name="visibilityChanged">Called whenever the panel appears or disappears.</param>
    public static RunningOrder Put(Box place, Action<bool> visibilityChanged)
    {
        var running = place.Object.Add<RunningOrder>();
        running.visibilityChanged = visibilityChanged;
        var card = place.Surface(Recipes.OwnRow(), "Card");
        running.card = card.Object;
        running.picture = card.Picture("star", 96).AnchorAt(0, .5f, 96, 96, 18);
        running.name = card.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy)).AtTop(12, 36, 132, 300);
        running.state = card.Text("", Theme.Quiet(Theme.Body), Align.End).AtTop(12, 36, 132, 291);
        running.bar = card.Progress(0, Theme.FillGood, stripes: true).AtBottom(15, 33, 135, 291);
        running.left = running.bar.Text("", Theme.OnField(Theme.Body), Align.Center).Fill(6, 0, 6, 0);
        running.finish = card.SmallPriceButton(Lang.Get("ui_btn_finish"), running.Finish).AtEnd(9, 264, 6, 9);
        running.Hide();
        return running;
    }

    /// <param name="words">The text for an order under way, such as "Being researched".</param>
    /// <param name="ended">Called when the work is finished.</param>
    public void Watch(Building? building, string words, Action ended)
    {
        this.building = building;
        this.ended = ended;
        orderWords = words;
        shownSeconds = null;
        Hide();
        OnFrame();
    }

    void Finish()
    {
        if (building!.Current is { } current)
            qz_actionbuttonmanager.SpeedUp(current);
    }

    void Hide()
    {
        card.Active = false;
        visibilityChanged?.Invoke(false);
    }

    protected override void OnFrame()
    {
        if (building?.infoJson is not { } record || record.ActionState == ActState.Idle)
        {
            if (shownSeconds is null)
                return;
            shownSeconds = null;
            Hide();
            ended?.Invoke();
            return;
        }
        var seconds = WorkProgress.SecondsLeft(record);
        if (seconds == shownSeconds)
            return;
        if (shownSeconds is null)
        {
            card.Active = true;
            visibilityChanged?.Invoke(true);
        }
        shownSeconds = seconds;
        var (icon, title) = WorkBar.Subject(record);
        picture.Picture = icon ?? "hammer";
        TFUtil.SetUiText(name, Lang.Get(title ?? building.specBldInfo!.name));
        TFUtil.SetUiText(state, title is null ? "" : orderWords);
        (bar.Value, var rest) = WorkProgress.Of(record);
        TFUtil.SetUiText(left, rest);
        var price = qz_actionbuttonmanager.FinishPrice(building);
        finish.PriceLabel.ShowPrice(price, Goods.Gems);
        finish.PriceLabel.Object.Parent!.Active = price > 0;
    }
}
