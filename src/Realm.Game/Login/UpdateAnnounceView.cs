/*
 * Shows a list of news pages in one window that reopens itself for each page. ShowWindow takes the
 * list and sets index to 0, HandleAfterOpenView draws the page at index, and CloseView either
 * advances index and opens again or really closes. A page with an [img] pair is loaded as a
 * picture, any other is shown as text.
 */
namespace Realm.Game.Login;

/// <summary>The news, page by page: a text, or a picture that may lead to a web page. Each press goes on to the next one, the last closes.</summary>
public sealed class UpdateAnnounceView : BaseView<UpdateAnnounceView>
{
    public override string url => "UI/UpdateAnnounce/UpdateAnnounceView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;

    /// <summary>
    /// An index, not a count: pages 0 to 6 can be shown, so of nine pages the last two are left
    /// out.
    /// </summary>
    const int LastPage = 6;

    [Child("btn_get")]                      Button btnGet;
    [Child("diban/list/panel")]             UIScrollView scroll;
    [Child("diban/list/panel/announce")]    UILabel text;
    [Child("diban/Texture")]                UITexture picture;
    [Child("diban/Texture")]                Button pictureTap;
    [Child("labDesc")]                      UILabel heading;
    [Child("pages")]                        UILabel? pages;
    [Child("link")]                         UILabel? linkHint;
    [Child("diban/none")]                   SceneObject? none;

    public int index;
    public List<string> announce = [];
    public string title = "";

    /// <summary>Where the picture leads; empty for none.</summary>
    public string GoUrl = "";

    (int Width, int Height) room;

    public override void Init()
    {
        btnGet.onClick = OkOnClick;
        pictureTap.onClick = imgOnClick;
        // Measured once, before ShowPicture overwrites the width and height; otherwise each
        // picture would be fitted into the size of the one before.
        room = (picture.width, picture.height);
    }

    public void ShowWindow(string? title, List<string> announce)
    {
        (index, this.announce, this.title) = (0, announce, title ?? "");
        MyDebug.Log($"{Word("UpdateAnnounceView_100")}{title ?? "null"}/announce={string.Concat(announce)}");
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        // Capped as in CloseView, so that the button and the page number agree with where paging
        // ends: nine pages end at "7 / 7" with the closing word.
        int count = Math.Min(announce.Count, LastPage + 1);
        btnGet.text = Word(index + 1 < count ? "UpdateAnnounceView.Next" : "UpdateAnnounceView.Close");
        pages?.text = count > 1 ? $"{index + 1} / {count}" : "";
        heading.text = title.Length > 0 ? title : Word("UpdateAnnounceView.Title");
        (GoUrl, text.text) = ("", "");
        // Hides the picture of the page before, which would otherwise stay while the new one loads
        // or beside a text.
        ShowPicture(null);
        none?.Active = announce.Count == 0;
        linkHint?.Owner.Active = false;
        if (announce.Count == 0) return;
        string page = announce[index];
        if (Between(page, "[img]", "[/img]") is { } address)
        {
            // Only a picture page gets a link; one that IsWeb refuses is dropped, and a press on
            // the picture then does nothing.
            GoUrl = Between(page, "[url]", "[/url]") is { } link && WebPicture.IsWeb(link) ? link : "";
            int shown = index;
            // The player may have gone on meanwhile.
            Opening.Start(WebPicture.Load(address, loaded => { if (index == shown) OnPicture(loaded); }));
        }
        else text.text = page;
        scroll.ResetPosition();
    }

    /// <summary>From the first mark to the last; nothing without both.</summary>
    static string? Between(string page, string begin, string end)
    {
        // In "[img]a[/img]" from is 0 and to is 6, which gives "a". The length check also keeps an
        // end mark that stands before the begin mark from making a backward range.
        int from = page.IndexOf(begin, StringComparison.Ordinal), to = page.LastIndexOf(end, StringComparison.Ordinal);
        return from >= 0 && to >= from + begin.Length ? page[(from + begin.Length)..to].Trim() : null;
    }

    void OnPicture(PictureData? loaded)
    {
        ShowPicture(loaded);
        if (loaded == null) text.text = Word("UpdateAnnounceView.NoPicture");
    }

    void ShowPicture(PictureData? shown)
    {
        picture.mainTexture = shown;
        picture.Owner.Active = shown != null;
        linkHint?.Owner.Active = shown != null && GoUrl.Length > 0;
        // Past this point the picture is fitted into room with its proportions kept: 800 by 200 in
        // a room of 400 by 200 has scale 0.5 and becomes 400 by 100. Smaller ones are enlarged.
        if (shown == null) return;
        // Publishers send any shape.
        float scale = Math.Min((float)room.Width / shown.Width, (float)room.Height / shown.Height);
        (picture.width, picture.height) = ((int)(shown.Width * scale), (int)(shown.Height * scale));
    }

    public void imgOnClick(SceneObject? go)
    {
        if (GoUrl.Length > 0) Platform.Window.OpenAddress(GoUrl);
    }

    void OkOnClick(SceneObject? go) => CloseView();
    public override void OnReturn() => btnGet.PressByKey();

    /// <summary>Goes on to the next page, if there is one.</summary>
    public override void CloseView()
    {
        // The index grows only if the first two checks hold. With three pages it goes 0, 1, 2, and
        // the next press makes it 3 and closes.
        if (announce.Count > 0 && index < LastPage && ++index < announce.Count) OpenView();
        else base.CloseView();
    }

    /// <summary>Closes it on whatever page: the login is over.</summary>
    public void Dismiss()
    {
        // A new list instead of Clear, because the old one belongs to the caller, and
        // UpdateAnnounceMode still needs it. The base method is called directly to get past the
        // paging.
        announce = [];
        if (IsOpened) base.CloseView();
    }

    public void AdjustAnnounceScroll()
    {
        const int Margin = 20;
        scroll.Enabled = text.height > scroll.Owner.Get<UIPanel>()!.finalClipRegion.W - Margin;
        scroll.ResetPosition();
    }
}
