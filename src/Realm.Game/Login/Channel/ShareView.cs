/*
 * Shows the title, text and address of a share and runs the caller's callback when the player
 * confirms. OpenView stores the content in fields first, because the labels may not be loaded yet,
 * and ShowShare copies it to them. The background picture is loaded separately and may arrive
 * later.
 */
namespace Realm.Game.Login.Channel;

/// <summary>Shows what would be shared. Nothing leaves this computer.</summary>
public sealed class ShareView : BaseView<ShareView>
{
    public override string url => "UI/Channel/ShareView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool WaitsForMap => true;
    public override bool waiting => false;

    [Child("picture")]  UITexture picture;
    [Child("head")]     UILabel head;
    [Child("text")]     UILabel text;
    [Child("address")]  UILabel address;
    [Child("cancel")]   Button cancel;
    [Child("ok")]       Button ok;

    string title = "", words = "", page = "";
    /// <summary>
    /// Replaced at every opening, also by null, so a callback of an earlier share cannot run for a
    /// later one.
    /// </summary>
    Action? shared;

    /// <summary>What is worth sharing is celebrated first.</summary>
    const float Moment = 3;

    /// <summary>
    /// The content waits in the timer's closure, so a share that is on screen keeps its own until
    /// the three seconds are over.
    /// </summary>
    public static void OpenSoon(string title, string text, string address, Action? shared = null) =>
        Main.Session.After(Moment, () => Instance.OpenView(title, text, address, shared));

    /// <param name="shared">Runs when the player has shared it.</param>
    public void OpenView(string title, string text, string address, Action? shared = null)
    {
        (this.title, words, page, this.shared) = (title, text, address, shared);
        // Labels that are already bound take the new content at once; otherwise
        // HandleAfterOpenView fills them.
        if (isInited) ShowShare();
        OpenView();
    }

    /// <summary>The heroes in the picture of the login screen.</summary>
    static readonly Vector4 heroes = new(0.09f, 0.09f, 0.42f, 0.467f);

    public override void Init()
    {
        (ok.onClick, cancel.onClick) = (OnClickShare, OnClickClose);
        picture.uvRect = heroes;
        if (AppNet.main.GetLoginBgUrl() is { } address) AssetManager.Instance.LoadImg(address, ShowPicture, false);
    }

    void ShowPicture(Picture? loaded)
    {
        // The window may have been destroyed while the picture was loading.
        if (picture.Alive()) picture.mainTexture = loaded;
    }

    public override void HandleAfterOpenView() => ShowShare();

    void ShowShare()
    {
        head.SetLiteral(title);
        text.SetLiteral(words);
        address.SetLiteral(page);
    }

    void OnClickShare(SceneObject go)
    {
        shared?.Invoke();
        TipView.Say(Word("Channel.Shared"));
        CloseView();
    }
}
