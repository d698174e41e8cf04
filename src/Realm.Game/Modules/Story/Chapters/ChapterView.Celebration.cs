/*
 * Plays the celebration after a claimed chapter and decides where the click on it leads.
 * ShowEffect hides the page, and a second later the overlay appears and isShowEffect lets clicks
 * through. OnClickEffect then closes the view for a new function or a guide, or returns to the
 * page through EndEffect.
 */
namespace Realm.Game.Modules.Story.Chapters;

// A chapter is claimed: the new VIP level is celebrated, and a click leads on to what it brings.
public sealed partial class ChapterView
{
    const string CelebrationEffect = "10466", CelebrationSound = "3031";
    /// <summary>The first entry of "function_fly".</summary>
    const string ShowsFunction = "0", StartsGuide = "1";
    const float OverlayDelay = 1, FirstLevelSeconds = 10;

    [Child("effect")]      SceneObject go_effect;
    [Child("effect/desc")] UITextureLoader tl_effectDesc;
    [Child("effect/vip")]  UILabel lab_effectVip;
    [Child("burst")]       EffectSlot effect;
    [Child("mask")]        UIWidgetContainer wic_mask;

    /// <summary>Clicks on the overlay do not count.</summary>
    bool isShowEffect = true;

    void InitCelebration()
    {
        tl_effectDesc.makePixelPerfect = false;
        wic_mask.onClick = OnClickEffect;
    }

    void ShowNewLevel()
    {
        lab_effectVip.text = $"{Word("ChapterView_300")} {Vip}";
        tl_effectDesc.Load($"UI/Chapter/texture/ts_v{Vip}");
    }

    void ShowEffect()
    {
        (isShowEffect, go.Active) = (true, false);
        effect.Play(CelebrationEffect);
        SoundMgr.Instance.PlayUIAudio(CelebrationSound);
        Opening.After(OverlayDelay, () => (isShowEffect, go_effect.Active) = (false, true));
        // The timer reads the level when it fires, so only level 1 closes by itself; higher levels
        // wait for the click.
        Opening.After(FirstLevelSeconds, CloseAfterFirstLevel);
    }

    void CloseAfterFirstLevel()
    {
        if (Vip == 1) CloseView();
    }

    void EndEffect()
    {
        (isShowEffect, go.Active, go_effect.Active) = (true, true, false);
        effect.Stop();
    }

    void OnClickEffect(SceneObject sender)
    {
        if (isShowEffect) return;
        // Barred at once, so that a second click cannot lead on twice.
        isShowEffect = true;
        var curVipInfo = LevelRow(Vip);
        switch (curVipInfo?.function_fly)
        {
            case [ShowsFunction, _, ..]:
                CloseView();
                VipFuncOpenView.Instance.OpenTheView(curVipInfo);
                return;
            // The fourth entry is the script: ["1", "0", "0", "12"] begins script 12. If it is no
            // number, the click is handled as if there were no entry.
            case [StartsGuide, _, _, var guide, ..] when int.TryParse(guide, out int script):
                CloseView();
                GuideScriptManager.Instance.BeginScript(script);
                return;
        }
        if (Vip == 1)
        {
            CloseView();
            return;
        }
        EndEffect();
        // The treasure is named in the first reward goods: "[305]" becomes 305. It is shown only
        // if such a pet exists and the level before has no gift row or one with a pet.
        if (GiftRow(Vip) is { reward: [var goodsId, ..] } && GiftRow(Vip - 1) is null or { model_type: PetModel }
            && uint.TryParse(BaseDataMgr.instance.getGoodsVo(goodsId)?.other.Trim('[', ']'), out uint treasure)
            && BaseDataMgr.instance.GetSysPet(treasure) != null)
            CommonGetTreasureView.Instance.OpenGetTrump(treasure, null);
    }
}
