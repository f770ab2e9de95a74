namespace Foothold.Client;

public sealed partial class UI_PopupIntel
{
    public void ShowTanks() => Show(Vehicles);

    public void RefreshContents() => Show(currentTech);

    /// <summary>Shows the folders of this nation. There are none about the player's own.</summary>
    public void ClickNation(string nationCode)
    {
        if (nationCode == Nations.Own)
            return;
        SwapNationTab(nationCode);
        RefreshContents();
    }

    public void ShowUSA() => ClickNation("U");

    public void ShowGER() => ClickNation("G");

    /// <summary>Opens the facts about the selected target.</summary>
    public void ShowInfo() => intelsetter.ShowInfoFrame();

    /// <summary>Closes the facts and returns to the folders.</summary>
    public void BackToMain() => intelsetter.ShowIntelFrame();
}
