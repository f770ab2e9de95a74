namespace Foothold.Client;

/// <summary>A large window that is made once.</summary>
public interface IPooled
{
    /// <param name="tab">Which page it begins with; below zero the usual one.</param>
    void Open(int tab, Building? building);
    void Close();
}
