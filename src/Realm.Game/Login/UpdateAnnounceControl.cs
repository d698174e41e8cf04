using System.Collections;

namespace Realm.Game.Login;

/// <summary>Fetches the news of the publisher once in each run, and shows them when there are new ones.</summary>
[MadeAtFirstUse]
public class UpdateAnnounceControl : BaseControl<UpdateAnnounceControl>
{
    const double Patience = 20;

    public void GetAnnounce()
    {
        // Without an update service there are none.
        if (AppStart.clientUpdate.announceUrl.Length > 0) Platform.Tasks.Start(RequestServerInfo(UpdateAnnounceMode.Instance.URL));
    }

    public IEnumerator RequestServerInfo(string url)
    {
        using var request = WebRequest.Get(url, timeOut: Patience);
        yield return request;
        if (request.Error != null)
        {
            MyDebug.LogWarning($"{url}: {request.Error}");
            yield break;
        }
        UpdateAnnounceMode.Instance.SaveAnnounce(request.Text);
        ShowAnnounce(false);
    }

    /// <param name="bClick">The player wants to see them.</param>
    public void ShowAnnounce(bool bClick)
    {
        if (LoginMode.IsAttention) return;
        var mode = UpdateAnnounceMode.Instance;
        if (bClick || mode.CanShowAnnounce) UpdateAnnounceView.Instance.ShowWindow(mode.Title, mode.Content);
    }
}
