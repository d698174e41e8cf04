using System.Collections;

namespace Realm.Game.Ui.Helpers;

/// <summary>Pictures that a server names by their address.</summary>
public static class WebPicture
{
    public static bool IsWeb(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    /// <param name="show">Gets nothing when there is no such picture; the log says why.</param>
    public static IEnumerator Load(string address, Action<PictureData?> show)
    {
        if (!IsWeb(address))
        {
            MyDebug.LogWarning($"{address} is no address of a picture on the web");
            show(null);
            yield break;
        }
        using var request = WebRequest.GetPicture(address);
        yield return request;
        if (request.Picture == null) MyDebug.LogWarning($"{address}: {request.Error}");
        show(request.Picture);
    }
}
