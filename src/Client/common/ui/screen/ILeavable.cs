namespace Foothold.Client;

/// <summary>A window that the back key may not simply take away: it ends something.</summary>
public interface ILeavable
{
    void Leave();
}
