namespace Foothold.Stage;

/// <summary>Something that knows its preferred size: a text, a picture, a row of things.</summary>
public interface IContent
{
    float PreferredWidth { get; }
    float HeightFor(float width);
}
