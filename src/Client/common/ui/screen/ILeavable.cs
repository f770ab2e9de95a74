namespace Foothold.Client;

/// <summary>A window that the back button may not simply close, because something has to be finished first.</summary>
public interface ILeavable
{
    void Leave();
}
