using Foothold.Rules;

namespace Foothold.GameServer;

static class Refusals
{
    /// <summary>Whether a step of a request fails; if so, the reason becomes the answer to the whole request.</summary>
    public static bool Refuses(this ResultCode step, out ResultCode refusal) => (refusal = step) != ResultCode.RESULT_CODE_OK;
}
