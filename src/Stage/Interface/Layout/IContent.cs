namespace Foothold.Stage;

/// <summary>Something that knows how much room it needs: a text, a picture, a row of things.</summary>
public interface IContent
{
    float PreferredWidth { get; }
    float HeightFor(float width);
}
