namespace Realm.Game.Login;

public enum FacebookShareType { LEVEL_UP = 1, TRUMP }

/// <summary>What differs between the editions of the game.</summary>
public class DifferentManager
{
    const int FirstShare = 20;

    public static readonly DifferentManager instance = new();

    /// <summary>What was last shared.</summary>
    public FacebookShareType currType = FacebookShareType.LEVEL_UP;

    public string GetBuyTiLiVal() => "40";
    public int WingGetLevel() => GameConst.IsFantiVer() ? 2 : 5;
    public bool ShowHunxiaView() => GameConst.IsFantiVer() || MeVo.instance.vip > 3;
    public int GiftLuckyRouletteRandomTime() => GameConst.IsFantiVer() ? 600 : Platform.Random.Next(5, 15);
    public string GetTeamCopyDoubleText() => Word("DifferentManager_700");
    public string GetTeamCopyDoubleText2() => GetTeamCopyDoubleText();

    // ---- telling friends

    /// <summary>Offers to share what the player has achieved, where the edition has a network for it.</summary>
    public void FacebookShare(FacebookShareType type)
    {
        if (MeVo.instance.Level < FirstShare) return;
        bool isLevel = type == FacebookShareType.LEVEL_UP;
        string title, link, text;
        if (GameConst.IsFantiVer())
        {
            (title, link) = (Word("DifferentManager_800"), GameConst.SHARE_PAGE_URL + "picture");
            text = isLevel ? Word("DifferentManager_900") : Word("DifferentManager_1000");
            QMTRShareSdk.ShareCallback = MyhareCallBack;
        }
        else if (GameConst.IsEnglishVer() && EnglishShare() is var (name, picture))
        {
            (title, link) = (name, $"{GameConst.SHARE_PAGE_URL}|{GameConst.SHARE_PAGE_URL}{picture}");
            text = isLevel ? Word("DifferentManager.ShareLevel") : Word("DifferentManager.ShareTrump");
        }
        else return;
        SDKManager.instance?.MyShare(title, link, text);
        currType = type;
    }

    /// <summary>Each name under which the game is published has a picture of its own; the others share nothing.</summary>
    static (string Title, string Picture)? EnglishShare() => SDKType.GetValue() switch
    {
        GameConst.SDK_OFFICIAL_ENGLISH_AD or GameConst.SDK_OFFICIAL_ENGLISH or GameConst.SDK_OFFICIAL_ENGLISH2 or "_001010" => (Word("DifferentManager.Title1"), "heroes.png"),
        GameConst.SDK_OFFICIAL_ENGLISH3 => (Word("DifferentManager.Title2"), "meadow.png"),
        GameConst.SDK_OFFICIAL_ENGLISH4 => (Word("DifferentManager.Title3"), "hollow.png"),
        GameConst.SDK_OFFICIAL_ENGLISH5 => (Word("DifferentManager.Title4"), "town.png"),
        _ => null,
    };

    public void MyhareCallBack() { }

    /// <summary>Of which parts a random name is made: s single, t special, d second, x first with what follows it. The plain edition speaks English too.</summary>
    public List<List<string>> GetRandomRoleNameLayout() => GameConst.IsEnglishVer() || SDKType.GetValue() is null or SDKType.Default
        ? [["s"], ["t", "s"], ["s", "t"], ["t", "s", "t"]]
        : [["s", "t", "d"], ["t", "s", "s", "d"], ["s", "s", "t", "d"], ["t", "s", "d", "t"], ["d", "t", "s"], ["d", "s", "s"], ["x", "s", "t"], ["x", "t", "d"], ["x", "s", "t", "s"]];
}
