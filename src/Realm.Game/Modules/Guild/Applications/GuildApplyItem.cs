/*
 * Draws one applicant as a row and turns its two buttons into an answer. Both buttons meet in
 * Decide, which checks the player's permission and then hands the applicant's id to GuildMode. The
 * row does not change itself afterwards; GuildApplyView refills its grid when the list of
 * applicants is reported as updated.
 */
namespace Realm.Game.Modules.Guild.Applications;

/// <summary>Somebody who wants to join the guild.</summary>
public sealed class GuildApplyItem : UIEntry<PGuildApplyMember>
{
    [Child("bg")]           UISprite bgSprite;
    [Child("level")]        UILabel labLevel;
    [Child("fmlname")]      UILabel labName;
    [Child("job")]          UILabel labJob;
    [Child("touxian")]      UILabel touxian;
    [Child("titleIcon")]    UISprite touxianSpr;
    [Child("btn_reject")]   Button btnCancel;
    [Child("btn_accept")]   Button btnAccept;

    protected override void Init() => (btnCancel.onClick, btnAccept.onClick) = (CancelOnClick, AcceptOnClick);

    protected override void Show()
    {
        labLevel.text = $"{data.lvl}";
        labName.SetLiteral(data.name);
        labJob.text = PlayerConst.GetJobName(data.job, data.turnLvl);
        GuildMemberItem.ShowTitle(data.fightPointTitle, touxian, touxianSpr);
        // Neighbouring rows get different backgrounds: index 0 takes diban15, index 1 takes
        // diban16, index 2 diban15 again.
        bgSprite.spriteName = index % 2 == 1 ? "diban16" : "diban15";
    }

    public void CancelOnClick(SceneObject go) => Decide(false, "GuildApplyItem_100");
    public void AcceptOnClick(SceneObject go) => Decide(true, "GuildApplyItem_200");

    /// <summary>
    /// mayNot is the key of the message shown when permission is missing, so that refusing and
    /// accepting each have their own wording.
    /// </summary>
    void Decide(bool accepted, string mayNot)
    {
        if (GuildMode.Instance.CheckPermission()) GuildMode.Instance.Verify(data.id, accepted);
        else MessageManager.Show(LanguageManager.GetWord(mayNot));
    }

    /// <summary>For scripts: talks to the applicant.</summary>
    public void ChatOnClick(SceneObject go) => ChatMode.Instance.requestChatRoleInfo(data.id, ChatMode.ForTalk);
}
