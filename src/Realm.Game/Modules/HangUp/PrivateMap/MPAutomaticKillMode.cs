/*
 * Keeps the ownership flag and the latest invitation. Setting the flag tells the listeners even
 * when the value stays the same.
 */
namespace Realm.Game.Modules.HangUp.PrivateMap;

/// <summary>Whose glade the hero is in, and who has last invited it to theirs.</summary>
public sealed class MPAutomaticKillMode : BaseMode<MPAutomaticKillMode>
{
    public const int UPDATE_ISMYCOPYMAP = 1;        // with the value

    public bool BeInvite { get; set; }
    public ulong inviteId { get; private set; }
    public string inviteName { get; private set; } = "";

    public bool isMyCopyMap
    {
        get;
        set
        {
            field = value;
            DataUpdateWithParam(UPDATE_ISMYCOPYMAP, value);
        }
    }

    public void OnInvite(DungeonHangInviteMsg_8_53 msg)
    {
        (BeInvite, inviteId, inviteName) = (true, msg.inviteId, msg.inviteName);
        // The dialog depends on BeInvite, which accepting clears before 8/54 is sent. The answer
        // uses the id from its own message, so a later invitation that overwrites inviteId does
        // not redirect it.
        ConfirmMgr.Instance.ShowOkCancelAlert(Word("MPAutomaticKillMode.Invited", UILabel.Literal(inviteName)), "GLADE_INVITATION", () =>
        {
            BeInvite = false;
            MPAutomaticKillControl.Instance.SendEnter(msg.inviteId);
        }).While(() => BeInvite);
    }
}
