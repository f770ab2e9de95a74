using System.Globalization;
using System.Runtime.CompilerServices;

namespace Foothold.Stage;

/// <summary>A path's text with numbers in it. They have a point, also on a desktop that writes a comma.</summary>
[InterpolatedStringHandler]
public ref struct PathText(int letters, int values)
{
    DefaultInterpolatedStringHandler text = new(letters, values, CultureInfo.InvariantCulture);

    public void AppendLiteral(string letters) => text.AppendLiteral(letters);

    public void AppendFormatted(float value) => text.AppendFormatted(value);

    public string Finish() => text.ToStringAndClear();
}
