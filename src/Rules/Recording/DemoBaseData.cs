using System.Globalization;

namespace Foothold.Rules;

/// <summary>The header of a recorded battle.</summary>
public sealed class DemoBaseData
{
    public string recordFileName = "";
    public string demoSceneName = "";
    public float recordEndTime;

    /// <summary>Who fought, and how it ended, as a JSON text.</summary>
    public string battleData = "";

    /// <summary>A JSON text in which the time is a number.</summary>
    public string ToJsonFormat() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{{\"recordFileName\":{(Json)recordFileName},\"demoSceneName\":{(Json)demoSceneName},\"recordEndTime\":{recordEndTime:G7},\"battleData\":{(Json)battleData}}}"
        );
}
