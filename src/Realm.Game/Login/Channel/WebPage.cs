using System.Collections;

namespace Realm.Game.Login.Channel;

/// <summary>
/// Stands in for an embedded web page that signs players in: its service is asked in the same way, but what it shows is drawn here. The
/// service answers with the path of the message that the page would send.
/// </summary>
public sealed class WebPage : Component
{
    const double Patience = 20;

    [Child("title")]    UILabel title;
    [Child("account")]  UIInput account;
    [Child("ok")]       Button ok;
    [Child("reason")]   UILabel reason;

    string address = "";

    /// <summary>Hears the path of each message of the page.</summary>
    [OwnState] public Action<WebPage, string>? OnReceivedMessage;

    /// <summary>The page shows itself when it has come.</summary>
    public void Load(string url)
    {
        address = url;
        Platform.Tasks.Start(Fetch(), Owner.Scope);
    }

    IEnumerator Fetch()
    {
        if (Owner.Active) ok.isEnabled = false;
        using var request = WebRequest.Get(address, timeOut: Patience);
        yield return request;
        Binder.Bind(this, Owner, nameof(WebPage));
        title.SetLiteral(request.Error == null ? request.Text : Word("WebPage.Missing"));
        reason.text = "";
        bool came = request.Error == null;
        (ok.text, ok.isEnabled, account.Owner.Active) = (came ? Word("Channel.SignIn") : Word("WebPage.Again"), true, came);
        ok.onClick = came ? OnClickOk : _ => Load(address);
        Owner.ClosesOnEscape(() => AppNet.main.ShowQuitView(""), ok.PressByKey);
        Owner.Active = true;
    }

    void OnClickOk(SceneObject go) => Platform.Tasks.Start(SignIn(account.value.Trim()), Owner.Scope);

    IEnumerator SignIn(string name)
    {
        ok.isEnabled = false;
        using var request = WebRequest.Post(address, [KeyValuePair.Create("account", name)], Patience);
        yield return request;
        ok.isEnabled = true;
        if (request.Error == null) OnReceivedMessage?.Invoke(this, request.Text);
        else reason.text = Word("WebPage.Refused");
    }
}
