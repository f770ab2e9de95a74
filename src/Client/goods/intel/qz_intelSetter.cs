namespace Foothold.Client;

/// <summary>The choice of an agent. Each of the three has a price, a duration, and an amount that they find out.</summary>
public sealed partial class qz_intelSetter : Component
{
    Surface picture = null!;
    Label title = null!;
    Label amount = null!;
    Bar bar = null!;
    readonly List<IntelEntityScript> entityGrid = [];
    UI_PopupIntel parent = null!;

    /// <summary>What is known about the selected target.</summary>
    Dossier file;

    internal void Build(UI_PopupIntel window)
    {
        parent = window;
        Object.Add<Layer>();
        this.Taught("AGENTS");
        var head = this.Surface(Recipes.Card(), "Target").AtTop(0, 117);
        picture = head.Surface(Recipes.Scene(null), "Picture").AnchorAt(0, .5f, 99, 99, 9);
        picture.IsUpright = true;
        title = head.Text("", Theme.OnPaper(Theme.Heading, Weight.Heavy)).AtTop(12, 45, 126, 18);
        bar = head.Progress(0, Theme.FillXp).AtBottom(15, 42, 126, 18);
        bar.OtherColour = Theme.FillGood;
        amount = bar.Text("", Theme.OnField(Theme.Body), Align.Center).Fill(6, 0, 6, 0);
        for (var grade = 0; grade < 3; grade++)
        {
            var card = IntelEntityScript
                .Template.Make<IntelEntityScript>(Object)
                .AtTop(132 + grade * 219, 207)
                .Taught($"AGENT_{grade + 1}");
            entityGrid.Add(card);
        }
    }

    /// <summary>Previews what the agent under the pointer would add.</summary>
    internal void Preview(int points) =>
        bar.Other = points > 0 ? Math.Min(1, bar.Value + (float)points / Math.Max(1, file.Mission.spy_point)) : 0;

    internal void SetData(object target)
    {
        file = new(target);
        picture.Recipe = file.View();
        TFUtil.SetUiText(title, Lang.Get("ui_popup_spy_brd_title", file.Name));
        bar.Value = file.KnownPart;
        amount.Text = TFUtil.OutOf(file.Points, file.Mission.spy_point);
        SetList();
    }

    /// <summary>Shows what each agent would find out, and for how much.</summary>
    public void SetList()
    {
        for (var grade = 0; grade < entityGrid.Count; grade++)
            entityGrid[grade].SetData(this, grade, file);
    }

    /// <summary>Closes the whole window, when the player can't pay an agent and doesn't want to buy the rest.</summary>
    public void Close() => parent.Close();

    internal void Send(Dossier target, int grade, int isCash)
    {
        WWWHelper.Post2GameServer(
            "/Spy/Espionage",
            new()
            {
                SpyTarget = target.Id,
                AgentGrade = SpyRow.Grades[grade],
                SpyTargetKind = target.Type,
                PaymentType = isCash,
            },
            answer =>
            {
                SoundMng.Play("telephone");
                UI_PopupIntel.RefreshFiles();
                if (answer.IsAwaited)
                    parent.SendOff();
            }
        );
    }
}
