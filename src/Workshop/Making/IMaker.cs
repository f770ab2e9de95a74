namespace Foothold.Workshop.Making;

/// <summary>A part of the workshop. It fills one folder of the content and owns every file there.</summary>
public interface IMaker
{
    /// <summary>The folder's name, such as "sprites".</summary>
    string Folder { get; }

    IEnumerable<Job> Jobs();
}
