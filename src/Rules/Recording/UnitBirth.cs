using System.Globalization;

namespace Foothold.Rules;

/// <summary>What a recorded battle says of a unit that comes into it, beside its template and place. Old recordings say less.</summary>
/// <param name="Between">Seconds between two shots.</param>
/// <param name="Reload">Seconds after a salvo.</param>
/// <param name="Row">-1 in recordings that don't know it.</param>
/// <param name="Speed">In cells a second; 0 where the row's own holds.</param>
public readonly record struct UnitBirth(float Between, int Row, int Salvo, float Reload, bool IsGuard, float Speed)
{
    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{Between:G7}|{Row}|{Salvo}|{Reload:G7}|{(IsGuard ? 'B' : 'X')}|{Speed:G7}");

    public static UnitBirth Read(string? text)
    {
        var told = (text ?? "").Split('|');
        float Number(int at, float unknown) => told.Length > at ? RecordLine.ToFloat(told[at]) : unknown;
        return new(
            Number(0, 0),
            told.Length > 1 ? RecordLine.ToInt(told[1]) : -1,
            (int)Number(2, 1),
            Number(3, 1),
            told.Length > 4 && told[4] == "B",
            Number(5, 0)
        );
    }
}
