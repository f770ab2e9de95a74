namespace Foothold.Client;

/// <summary>A screen with views inside it: the back button closes them one by one before the screen itself.</summary>
public abstract class BackBtnControl : Component
{
    public delegate void Control();

    Stack<Control> controls = [];

    public void Init() => controls = [];

    public Stack<Control> GetControl() => controls;
}
