namespace Foothold.Client.pell;

public sealed partial class AdmobManager
{
    /// <summary>
    /// Collects the crate that the player called last, after a film of <see cref="AdmobDefault"/>. ClickReward collects its own.
    /// </summary>
    public void RewardClose() => GetReward(clickAdmob_Type);

    public void LoadSuccess() => NameButtons("button_text_watch_admob");

    public void LoadFail() => NameButtons("Load Fail");

    void NameButtons(string words)
    {
        foreach (var button in crates.Object.GetInChildren<Button>())
            button.Words = Lang.Get(words);
    }
}
