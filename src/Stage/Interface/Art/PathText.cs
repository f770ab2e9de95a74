using System.Globalization;
using System.Runtime.CompilerServices;

namespace Foothold.Stage;

/// <summary>The text of a path containing numbers. They use a decimal point, even on desktops that write a comma.</summary>
[InterpolatedStringHandler]
public ref struct PathText(int letters, int values)
{
    DefaultInterpolatedStringHandler text = new(letters, values, CultureInfo.InvariantCulture);

    public void AppendLiteral(string letters) => text.AppendLiteral(letters);

    public void AppendFormatted(float value) => text.AppendFormatted(value);

    public string Finish() => text.ToStringAndClear();
}
