using System.Globalization;
using System.Runtime.CompilerServices;

namespace Foothold.Stage;

/// <summary>A debug message whose text is only built if debug messages are being logged.</summary>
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
