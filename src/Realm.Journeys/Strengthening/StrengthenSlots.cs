/*
 * Raises all ten slots from 9 to 10, and on the way catches three events whose moment depends on
 * luck: a failure that leaves a blessing, a first success, and a slot that has to wait for the
 * others. The hint leads to the window, and the loop then makes one attempt per round until no
 * slot is at 9. A flag for each event keeps its checks from running twice. At the end the slots
 * claim a grade together, and the levels must outlast a new sign-in.
 */
namespace Realm.Journeys.Strengthening;

/// <summary>
/// The hint to grow stronger and a red dot lead to the slots. An attempt fails and leaves a blessing; a slot waits for the
/// others, and together they reach a grade.
/// </summary>
public sealed class StrengthenSlots : GrowthJourney
{
    const uint Whetstone = 100001;
    const string Hint = "right/grid/AscensionTips/";

    static List<PEquipPos> Slots => RoleMode.Instance.GetEquipsInfo(0);

    protected override void Play()
    {
        Begin(Job.Knight, level: 36);
        Order("strengthen 0 9");
        Give(Gold, 90_000);
        Give(Whetstone, 200);
        // The world offers to auction them.
        Opened<GoodsMindUseView>();
        Close<GoodsMindUseView>("anchor/btn_close");
        Screen.Tap(Hint + "Opentips");
        Screen.Tap(Hint + "tips/ScrolView/grid/ascensionTips");
        var window = Opened<AlchemyView>();
        Until(() => window.Shows(Tabs + "qianghua/hhhd"));
        var page = Opened<StrengthenView>();
        ulong power = Me.fightPoint;
        bool failed = false, succeeded = false, waited = false;
        while (Slots.Exists(slot => slot.stren == 9))
        {
            long stones = Owned(Whetstone);
            Press(Key.Enter);
            // Falling stones show that the attempt has been made, whether it succeeds or fails;
            // only then are the slots worth reading.
            Until(() => Owned(Whetstone) < stones);
            Wait(0.3);
            if (!failed && Slots.Exists(slot => slot.strenBless > 0))
            {
                failed = true;
                Toast("Your blessing grows");
                See("20/40", page);
                Picture("the attempt has failed, and left a blessing");
            }
            if (!succeeded && Slots.Exists(slot => slot.stren == 10))
            {
                succeeded = true;
                Until(() => Me.fightPoint > power);
            }
            // The refusal can be shown only while one slot is at 10 and another still behind; in
            // all other rounds the loop goes on.
            if (waited || Slots.Find(slot => slot.stren == 10) is not { } first || Slots.TrueForAll(slot => slot.stren == 10)) continue;
            waited = true;
            page.Row(VoUtils.GetEquipPosName(first.pos)).Tap();
            page.Tap("normal/btn_qianghua");
            Toast("Bring the other slots");
            Picture("a slot waits for the others");
            // Goes back to a slot at 9. On the waiting one, Enter would use no stones and the wait
            // above would not be met.
            page.Row(VoUtils.GetEquipPosName(Slots.Find(slot => slot.stren == 9)!.pos)).Tap();
        }
        Require(waited, "a slot waited for the others");
        // Ten slots at level 10 make the 100 of 150.
        See("100/150", page);
        page.Tap("equipList/btn_jinjie");
        See("Levels of all slots: 100/150", page);
        Picture("all slots together have reached a grade");
        // Leaves the grade view first, and the wait sees it gone before the whole window is
        // closed.
        Press(Key.Escape);
        Until(() => !page.Shows("equipList/JinJieView"));
        Close<AlchemyView>();

        SignInAnew();
        Require(Slots.Count == 10 && Slots.TrueForAll(slot => slot.stren == 10) && RoleMode.StrengtheAllLvl == 100);
    }
}
