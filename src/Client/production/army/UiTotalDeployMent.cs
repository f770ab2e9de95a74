namespace Foothold.Client;

/// <summary>The army screen, as the windows see it that it opens.</summary>
public sealed class UiTotalDeployMent : Component
{
    /// <summary>The tab that is shown.</summary>
    public int type;

    public void ClickTab(int tab) => type = tab;
}
