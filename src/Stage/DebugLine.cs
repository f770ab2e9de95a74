using System.Globalization;
using System.Runtime.CompilerServices;

namespace Foothold.Stage;

/// <summary>The text of a small step, put together only while the log writes those.</summary>
[InterpolatedStringHandler]
public ref struct DebugLine
{
    DefaultInterpolatedStringHandler text;

    public DebugLine(int letters, int values, out bool isRead)
    {
        isRead = Log.Verbose;
        if (isRead)
            text = new(letters, values, CultureInfo.InvariantCulture);
    }

    public void AppendLiteral(string letters) => text.AppendLiteral(letters);

    public void AppendFormatted<T>(T value, string? format = null) => text.AppendFormatted(value, format);

    public override string ToString() => text.ToStringAndClear();
}
