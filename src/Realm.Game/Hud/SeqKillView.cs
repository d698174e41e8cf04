/*
 * Follows the streak that SkillMode keeps. An UpdateSeqKill event replays the flash and clears the
 * labels, while Update drains the ring and hides the object once endTime has passed, without
 * waiting for an event. Setting shownCount to 0 makes Update write the number again.
 */
namespace Realm.Game.Hud;

/// <summary>How many enemies fell in a row, in a ring that drains until the streak is over.</summary>
public sealed class SeqKillView : BaseView<SeqKillView>
{
    const string Flash = "40701";

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("time")]       UISprite sliderTime;
    [Child("time/flash")] EffectSlot seqEffect;
    [Child("seq")]        UILabel labKill;
    [Child("buff")]       UILabel labBuff;
    [Child("lv")]         UISprite lv;

    int shownCount;

    public override void RegisterUpdateHandler() => Listen(SkillMode.Instance, DataUpdatedWithParam);

    public override void HandleAfterOpenView() => gameObject!.Active = false;

    public void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code != SkillMode.UpdateSeqKill) return;
        seqEffect.Play(Flash);
        (labKill.text, labBuff.text, lv.Owner.Active, shownCount) = ("", "", false, 0);
        Update();
    }

    public override void Update()
    {
        var streak = SkillMode.Instance.SeqKill;
        // -1 stands for no streak, and asking for a cd above 0 also guards the division below.
        // With a cd of 5 and 2 seconds left the ring is 0.4 full.
        double left = streak is { count: > 0, cd: > 0 } ? streak.endTime - Platform.Clocks.Real : -1;
        gameObject?.SetActive_EX(left >= 0);
        if (left < 0) return;
        sliderTime.fillAmount = (float)left / streak!.cd;
        if (shownCount != streak.count) (shownCount, labKill.text) = (streak.count, streak.count.ToString());
    }
}
