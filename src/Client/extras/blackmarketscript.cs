#pragma warning disable CS8981 // The market is known by this name everywhere
namespace Foothold.Client;

/// <summary>The market for rare parts and skills.</summary>
public sealed partial class blackmarketscript : Component
{
    /// <param name="parts">What is looked for: "PS" or "SK", and its number.</param>
    public void OpenWith(string parts) { }
}
