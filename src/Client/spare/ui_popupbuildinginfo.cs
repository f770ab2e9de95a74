#pragma warning disable CS8981 // Windows know it by this name
namespace Foothold.Client;

/// <summary>Marks a window that tells of a building.</summary>
public sealed class ui_popupbuildinginfo : Component;
