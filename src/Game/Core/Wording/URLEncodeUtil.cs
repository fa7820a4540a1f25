using System.Net;

namespace Vornhollow.Game;

/// <summary>Texts inside web addresses. For mail links use <see cref="WebLink.ToMail"/>.</summary>
public static class URLEncodeUtil
{
    /// <summary>As a web form sends it: a blank is "+".</summary>
    public static string EncodeString(string text) => WebUtility.UrlEncode(text);
}
