using System.Collections;
using System.Globalization;

namespace Realm.Game.Modules.Roles;

/// <summary>
/// A player's head, on any sprite of a layout: the usual one of job and sex, a chosen one, or the picture that they have uploaded.
/// Icons share such pictures, and wait for them only while they are on the screen.
/// </summary>
public sealed class HeadSpriteIcon : SeenComponent
{
    const string NobodysHead = "4001", UnconfirmedPicture = "1";

    static readonly AvatarPictures pictures = new();
    public static readonly Dictionary<string, Picture> cachedAssets = pictures.Loaded;
    public static readonly Dictionary<string, int> cachedLinks = pictures.Holders;
    public static readonly List<string> loadingEtag = pictures.Loading;

    [OwnState] readonly Subscriptions subscriptions = new();
    [OwnState] UISprite? spr_img;
    [OwnState] UITexture? tex_img;
    [OwnState] ulong roleID;
    [OwnState] byte job, sex, changeJobLevel;
    [OwnState] bool isCircle;
    /// <summary>The number of a chosen head or the tag of a picture; empty for the usual head.</summary>
    [OwnState] string eTag = "";
    /// <summary>The shared picture that it shows.</summary>
    [OwnState] string? loadETag;

    /// <summary>Players who have no tag must not get each other's pictures.</summary>
    string PictureTag => eTag.Length > 0 ? eTag : $"#{roleID}";

    public void SetInfo(ulong roleID, byte job, byte changeJobLvl, string? EtagVal, bool isRect = false, bool isCommunityView = false,
        byte sex = 0, bool isCircle = true)
    {
        (this.roleID, this.job, this.sex, changeJobLevel) = (roleID, job, sex, changeJobLvl);
        this.isCircle = isCircle && string.IsNullOrEmpty(EtagVal);
        eTag = roleID == 0 && job == 0 ? NobodysHead : EtagVal ?? "";
        Refresh();
    }

    public void SetFilePath(string url)
    {
        MyDebug.LogWarning("SetFilePath:" + url);
        CoroutineManager.StartCoroutine(LoadTexture("file://" + url));
    }

    protected override void Created() => Refresh();

    protected override void Destroyed()
    {
        Release();
        base.Destroyed();
    }

    protected override void Appeared()
    {
        Refresh();
        subscriptions.Add(RoleMode.Instance, OnImageUpdate);
    }

    protected override void Vanished() => subscriptions.Clear();

    void OnImageUpdate(object sender, int code, object? param)
    {
        if (code is not (RoleMode.UPDATE_AVATAR_IMAGE or RoleMode.UPDATE_AVATAR_DELETE)) return;
        if (param is not string id || id != roleID.ToString(CultureInfo.InvariantCulture)) return;
        if (code == RoleMode.UPDATE_AVATAR_DELETE) ShowHead("");
        else if (!IsChosenHead(eTag)) SetFilePath(RoleMode.GetAvatarImageFilePath(id));
    }

    static bool IsChosenHead(string custom) => uint.TryParse(RoleMode.HeadIconCheck(custom), out _);

    void Refresh() => ShowHead(eTag);

    void ShowHead(string custom)
    {
        Release();
        spr_img ??= Owner.Get<UISprite>();
        if (spr_img == null) return;
        tex_img ??= Owner.GetOrAdd<UITexture>();
        (spr_img.Enabled, tex_img.Enabled, tex_img.mainTexture) = (true, false, null);
        // A photo has no sprite: the usual head stands in until it has loaded.
        if (IsChosenHead(custom)) spr_img.SetHeadIcon(custom, isCircle: isCircle);
        else if (job != 0 || sex != 0) spr_img.SetHeadIcon("", job, sex, changeJobLevel, isCircle);
        else spr_img.spriteName = "";
    }

    IEnumerator LoadTexture(string url)
    {
        string tag = PictureTag;
        if (tex_img == null || loadETag == tag) yield break;
        yield return pictures.Load(tag, url, () => tex_img.Alive() && PictureTag == tag && loadETag != tag, Show, Failed);

        void Show(Picture picture)
        {
            Release();
            loadETag = tag;
            (tex_img!.width, tex_img.height, tex_img.pivot, tex_img.depth) = (spr_img!.width, spr_img.height, spr_img.pivot, spr_img.depth);
            (spr_img.Enabled, tex_img.Enabled, tex_img.mainTexture) = (false, true, picture);
        }

        void Failed(string? reason)
        {
            if (eTag == UnconfirmedPicture) ShowHead("");
        }
    }

    void Release()
    {
        if (loadETag != null) pictures.LetGo(loadETag);
        loadETag = null;
    }
}
