namespace Foothold.Client;

/// <summary>A large window that is created once and reused.</summary>
public interface IPooled
{
    /// <param name="tab">The page to open; below zero for the default.</param>
    void Open(int tab, Building? building);
    void Close();
}
