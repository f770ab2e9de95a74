namespace Foothold.Rules;

/// <summary>Whether a request was understood at all. After anything but OK, the game sends it again.</summary>
public enum ResponseCode
{
    OK = 1,
    ERR_PARAM_MISSING = -4,
    ERR_DB = -5,
    ERR_PARAM_TYPE = -6,
    ERR_SEQ = -7,
    ERR_SERVER_PARAM = -8,
    ERR_SERVER_CACHE = -9,
    ERR_SERVER_EX = -10,
    ERR_POST_HASH = -11,
    ERR_TOKEN = -12,
    ERR_BLOCK_CL_VERSION = -13,
    ERR_UNKNOWN = -666,
    ERR_CLIENT_UNKNOWN = -9999,
}
