namespace Foothold.Client;

public sealed partial class UI_PopupEquipSynth
{
    const double Meeting = 2.4;

    string news = "";

    /// <summary>Announces the result once the pieces have met, or as soon as nobody is watching them any more.</summary>
    public void SayWhenMet(string text)
    {
        news = text;
        if (IsDestroyed)
            ShowNews();
    }

    void ShowNews()
    {
        UI_VillageMenu.ShowToast(news);
        news = "";
    }

    /// <summary>The pieces fly together, and where they meet the new one appears in a burst of light.</summary>
    IEnumerator<Wait> SynthCutScene()
    {
        var goal = m_uiItemSynthResult.Object;
        var middle = goal.MiddleOnScreen();
        arrow.Active = false;
        goal.Active = false;
        price.Object.Active = false;
        SoundMng.Play("hammering");
        foreach (var piece in m_uiEquipItemArr)
        {
            var direction = middle - piece.Object.MiddleOnScreen();
            World.Tweens.Position(piece.Object.Require<Box>()).To(direction, Meeting, Ease.InBack);
            piece.ShowEquipFx();
        }
        yield return Wait.Seconds(Meeting);
        places.Object.Active = false;
        goal.Active = light.Active = true;
        World.Tweens.Scale(goal).From(new(.3f), .5, Ease.OutBack);
        World.Tweens.Scale(light).From(new(.3f), .5, Ease.OutBack);
        SoundMng.Play("crate");
        ShowNews();
        yield return Wait.Frame;
        m_uiItemSynthResult.ShowUpgradeFx();
    }
}
