namespace Foothold.Client.Talvo;

/// <summary>The addresses of one environment's services.</summary>
public record struct ServerInfo(
    ServerType m_type,
    string m_name,
    string m_tremsUrl,
    string m_agreementUrl,
    string m_serverStateUrl,
    string m_gameServerHost,
    string m_chatServerHost
);
