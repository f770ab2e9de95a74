using System.Globalization;

namespace Foothold.Rules;

/// <summary>The header of a recorded battle.</summary>
public sealed class DemoBaseData
{
    public string recordFileName = "";
    public string demoSceneName = "";
    public float recordEndTime;

    /// <summary>The <see cref="BattleSummary"/> as a JSON text.</summary>
    public string battleData = "";

    /// <summary>Returns the header as a JSON text in which the time is a number.</summary>
    public string ToJsonFormat() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{{\"recordFileName\":{(Json)recordFileName},\"demoSceneName\":{(Json)demoSceneName},\"recordEndTime\":{recordEndTime:G7},\"battleData\":{(Json)battleData}}}"
        );
}
