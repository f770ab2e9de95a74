namespace Foothold.Client;

public sealed partial class UI_CommonPopUp
{
    public void ClickAca() => Init(SpecUnit.TechType.Academy);

    public void ClickFac() => Init(SpecUnit.TechType.Factory);
}
