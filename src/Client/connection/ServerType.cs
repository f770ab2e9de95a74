namespace Foothold.Client.Talvo;

public enum ServerType
{
    Live,
    Review,
    QA,
    Test,
    Local,
}
