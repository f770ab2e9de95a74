using Foothold.Rules;

namespace Foothold.GameServer;

static class Refusals
{
    /// <summary>Whether one step of a request can't be done, and why: then that is the answer to all of it.</summary>
    public static bool Refuses(this ResultCode step, out ResultCode refusal) => (refusal = step) != ResultCode.RESULT_CODE_OK;
}
