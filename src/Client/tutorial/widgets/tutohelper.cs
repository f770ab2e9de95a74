namespace Foothold.Client;

/// <summary>Reports to the tutorial that the highlighted place was pressed.</summary>
public sealed class tutohelper : Component
{
    public void Input() => qz_tutorialmanager.instance.OrNull()?.OnTutorialInput();
}
