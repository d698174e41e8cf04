/*
 * Takes in the reply to a purchase of inspiration. UpdateInspireInfo keeps the reply, copies its
 * count to the activity that it belongs to, then tells the listeners.
 */
namespace Realm.Game.Combat;

/// <summary>The last inspiration that was bought. Each activity keeps its own counts.</summary>
public sealed class GeneralMode : BaseMode<GeneralMode>
{
    public enum InspireType { GuildSecretArea = 1, ChangeJob }

    public const int UPDATE_INSPIREINFO = 1;

    public StimulateDoMsg_178_1? msg;

    public void UpdateInspireInfo(StimulateDoMsg_178_1 msg)
    {
        MessageManager.Show(Word("GeneralMode_100"));
        this.msg = msg;
        if (msg.type == (int)InspireType.ChangeJob) ChangeJobTaskModel.Instance.UpdateInspireInfo(msg.moneyType, msg.num);
        else if (msg.type == (int)InspireType.GuildSecretArea)
            foreach (var entry in GuildSecretAreaNewMode.Instance.CurChallengeAdventure?.luckyBag ?? [])
                if (entry.key == msg.moneyType) entry.val = msg.num;
        // Comes last, so that listeners find both msg and the activity's count already written.
        DataUpdate(UPDATE_INSPIREINFO);
    }
}
