namespace Foothold.Client;

/// <summary>Tells the tour that the place in the light was pressed.</summary>
public sealed class tutohelper : Component
{
    public void Input() => qz_tutorialmanager.instance.OrNone()?.OnTutorialInput();
}
