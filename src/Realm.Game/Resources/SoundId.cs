/*
 * Sound ids as strings, which SoundMgr turns into package addresses. The method called there picks
 * the folder, not the id: PlayUIAudio makes "Music/UI/3004.assetbundle" of "3004". SoundMgr also
 * compares playing ids with Sound_CopyChallenge, to spare that sound when it stops the others.
 */
namespace Realm.Game.Resources;

/// <summary>Sounds that the code asks for by name. Those that begin with 1 and have four digits are music.</summary>
public static class SoundId
{
    /// <summary>
    /// Names may share an id, as three do with "3001". SoundMgr tells sounds apart by id alone, so
    /// PlayUIAudio without mustPlay skips one while another of them still sounds.
    /// </summary>
    public const string
        Sound_StoneEmbed = "3001", Sound_3026 = "3026", Sound_StoreSumption = "3001", Sound_Flower = "3027", Sound_ConfirmOk = "3002",
        Scene_EnterGame = "1001", Sound_ConfirmClose = "3003", Scene_AreaFight = "1002", Sound_ConfirmSel = "3004", Scene_NotBoss = "1003",
        Sound_OpenGoldBox = "3005", Scene_Boss = "1004", Sound_OpenCommonNewItem = "3006", Scene_BattleWin = "1005", Sound_StreassEquip = "3001",
        Scene_BattleLose = "1006", Sound_Login = "3007", Scene_StartMovie = "1007", Sound_ReceieTask = "3008", LEVEL_UP = "131101",
        Sound_FinishTask = "3009", FIGHT_POINT = "131102", Sound_CopySelect = "3010", REFRESH_TASK = "131103", Sound_CopyChallenge = "3011", WIN = "",
        Sound_CopyAwardStar = "3013", LOSE = "", Sound_CopyAwardCard = "3014", COMBINE = "131106", Sound_CopyAwardBg = "3015", STREN = "131107",
        Sound_RoleLvUp = "3028", STAR_UP = "131108", Sound_DoSuccess = "3017", FUN_OPEN = "131109", Sound_VatBoom1 = "3020", TITLE_UP = "131110",
        Sound_VatBoom2 = "3022", WEALTH = "131112", Sound_StatueBreak = "3021", SKILL = "131113", Sound_Shop = "3029", Sound_3023 = "3023",
        Sound_Auction = "3030", Sound_3024 = "3024", Sound_3025 = "3025";
}
