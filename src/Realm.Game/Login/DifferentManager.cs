namespace Realm.Game.Login;

/// <summary>What differs between the editions of the game.</summary>
public class DifferentManager
{
    public static readonly DifferentManager instance = new();

    public string GetBuyTiLiVal() => "40";
    public int WingGetLevel() => GameConst.IsFantiVer() ? 2 : 5;
    public bool ShowHunxiaView() => GameConst.IsFantiVer() || MeVo.instance.vip > 3;
    public int GiftLuckyRouletteRandomTime() => GameConst.IsFantiVer() ? 600 : Platform.Random.Next(5, 15);
    public string GetTeamCopyDoubleText() => Word("DifferentManager_700");
    public string GetTeamCopyDoubleText2() => GetTeamCopyDoubleText();

    /// <summary>Of which parts a random name is made: s single, t special, d second, x first with what follows it. The plain edition speaks English too.</summary>
    public List<List<string>> GetRandomRoleNameLayout() => GameConst.IsEnglishVer() || SDKType.GetValue() is null or SDKType.Default
        ? [["s"], ["t", "s"], ["s", "t"], ["t", "s", "t"]]
        : [["s", "t", "d"], ["t", "s", "s", "d"], ["s", "s", "t", "d"], ["t", "s", "d", "t"], ["d", "t", "s"], ["d", "s", "s"], ["x", "s", "t"], ["x", "t", "d"], ["x", "s", "t", "s"]];
}
