namespace Foothold.Client;

public sealed partial class UI_PopupEquipSynth
{
    const double FlightSeconds = 2.4;

    string news = "";

    /// <summary>
    /// Announces the result at the end of the merging animation, or at once if the window has been closed.
    /// </summary>
    public void AnnounceWhenMerged(string text)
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

    /// <summary>
    /// Plays the merging animation: the pieces fly together, and the new piece appears in a burst of light.
    /// </summary>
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
            World.Tweens.Position(piece.Object.Require<Box>()).To(direction, FlightSeconds, Ease.InBack);
            piece.ShowEquipFx();
        }
        yield return Wait.Seconds(FlightSeconds);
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
