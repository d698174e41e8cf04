/*
 * Fills one card from its stage and turns a click into a claim or a request for a duel. SetData
 * runs again at each refresh: it binds the widgets the first time, stores the stage and derives
 * everything else from whether the stage is open and from its reward state. The click reads the
 * stored stage when its action runs. Asking for a duel rests the button, and Step wakes it; a
 * claim's answer goes to the model, whose update leads the view back to SetData.
 */
namespace Realm.Game.Modules.Dungeons.Brave;

/// <summary>A stage of the brave challenge: its opponent, the pets and rewards, and what can be done about it.</summary>
public sealed class Card : Component
{
    /// <summary>
    /// How long the button rests after a duel is asked for, by the real clock. A refresh through
    /// SetData may enable it sooner.
    /// </summary>
    const double LockSeconds = 10;

    [OwnState, Child("")]                          UISprite ground;
    [OwnState, Child("go_title/lab_title")]        UILabel lab_title;
    [OwnState, Child("go_none")]                   SceneObject go_none;
    [OwnState, Child("go_roleInfo")]               SceneObject go_roleInfo;
    [OwnState, Child("go_roleInfo/sp_headIcon")]   UISprite sp_headIcon;
    [OwnState, Child("go_roleInfo/lab_roleName")]  UILabel lab_roleName;
    [OwnState, Child("go_roleInfo/lab_roleLv")]    UILabel lab_roleLv;
    [OwnState, Child("go_roleInfo/lab_roleFight")] UILabel lab_roleFight;
    [OwnState, Child("go_roleInfo/go_state")]      SceneObject go_state;
    [OwnState, Child("go_pet/grid_pet")]           UIGrid grid_pet;
    [OwnState, Child("go_pet/temp_pet")]           SceneObject temp_pet;
    [OwnState, Child("go_pet/none")]               UILabel noPets;
    [OwnState, Child("go_award/grid_award")]       UIGrid grid_award;
    [OwnState, Child("go_award/temp_award")]       SceneObject temp_award;
    [OwnState, Child("btn_go")]                    Button btn_go;
    [OwnState, Child("btn_go/background")]         UISprite buttonGround;
    [OwnState, Child("btn_go/hhhd")]               SceneObject hhhd;
    [OwnState, Child("lab_times")]                 UILabel lab_times;

    [OwnState] bool inited;
    [OwnState] PBraveChallenge? data;
    /// <summary>For scripts, which may hang an effect on the card.</summary>
    [OwnState] public SceneObject? fightEffect;
    /// <summary>The stage can still be challenged; its button rests after a click.</summary>
    [OwnState] bool canGo, isCD;
    [OwnState] double timer;

    static BraveChallengeModel Ladder => BraveChallengeModel.Instance;

    public void Init()
    {
        // SetData calls this each time, but the widgets are to be bound only once.
        if (inited) return;
        inited = true;
        // The widget fields are filled here, so the lines that use them must come after it.
        Binder.Bind(this, Owner, nameof(Card));
        grid_pet.arrangement = grid_award.arrangement = GridArrangement.HorizontalCentered;
        btn_go.onClick = OnGoBtnClick;
    }

    public void SetData(PBraveChallenge data)
    {
        Init();
        (this.data, Owner.Name) = (data, $"{data.stage}");
        bool open = Ladder.IsOpend(data.stage), waits = data.rewardState == BraveChallengeModel.RewardWaits;
        lab_title.text = Word("BraveChallengeView_400", data.stage);
        ground.spriteName = Ladder.IsCur(data.stage) ? "diban12" : "diban15";
        (go_roleInfo.Active, btn_go.Owner.Active, go_none.Active) = (open, open, !open);
        lab_times.text = open ? "" : "[ff0000]" + Word("BraveChallengeView_1200");
        // Needs an open, unbeaten stage with challenges left. Step goes by it, so that the end of
        // a rest does not enable the button of a stage that was beaten meanwhile.
        canGo = open && data.rewardState == BraveChallengeModel.Unbeaten && data.challengeCount < data.challengeMax;
        if (open)
        {
            // Has to come before the button is set up, because it switches go_state, which the
            // next lines read as "reward taken".
            SetRoleInfo();
            (hhhd.Active, buttonGround.spriteName) = (waits, waits ? "btn_main3" : "btn_main2");
            // Only a taken reward disables the button; a waiting one leaves it enabled for the
            // claim.
            btn_go.isEnabled = !go_state.Active;
            btn_go.text = waits ? Word("BraveChallengeView_900")
                : go_state.Active ? Word("BraveChallengeView_1000") : Word("BraveChallengeView_1100");
        }
        // A closed stage keeps its pets secret: no cells, and "?" in place of the notice that
        // there are none. Its rewards are shown all the same.
        ShowPet(open ? data.pet : []);
        noPets.text = !open ? "?" : data.pet.Count == 0 ? Word("BraveChallengeView.NoPets") : "";
        ShowAward(data.reward);
    }

    public void SetRoleInfo()
    {
        if (data == null) return;
        go_state.Active = data.rewardState == BraveChallengeModel.RewardTaken;
        sp_headIcon.SetHeadIcon("", data.job, data.sex);
        lab_roleLv.text = Word("BraveChallengeView_1300", data.lvl);
        lab_roleName.SetLiteral(data.name);
        // Red if the opponent is stronger than the player, green otherwise, equal strength
        // included.
        lab_roleFight.text = (MeVo.instance.FightPoint < data.fightPoint ? "[ef0000]" : "[25af50]") + CommonPart.Amount(data.fightPoint);
    }

    public void ShowPet(List<PKvt> petList)
    {
        // Cells and pets are paired by place, and Zip ends with the shorter of the two.
        foreach (var (cell, pet) in VoUtils.GetGameObjList(grid_pet, temp_pet, petList.Count).Zip(petList))
        {
            cell.Find("level")!.Get<UILabel>()!.text = $"{pet.type}";
            // A pet without a table row gives an empty sprite name, not an exception.
            cell.Find("bg")!.Get<UISprite>()!.spriteName = $"{BaseDataMgr.instance.GetDataById<SysPetBase>(pet.key)?.head_icon}";
            // The places count from 0, so a val of 3 lights the stars at 0, 1 and 2.
            foreach (var (place, star) in cell.Find("star")!.Children.Index()) star.Active = place < pet.val;
        }
    }

    public void ShowAward(List<PKeyValue> rewardList) =>
        GoodsCells.Fill(grid_award, temp_award, rewardList.Select(goods => (goods.key, (ulong)goods.val)));

    void OnGoBtnClick(SceneObject go) => MapMode.Instance.CheckMapAction(() =>
    {
        // The state is read when the action runs, not at the click. If the card has been closed by
        // then, data is null and neither branch is taken; a taken reward does nothing either.
        if (data?.rewardState == BraveChallengeModel.RewardWaits) BraveChallengeControl.Instance.Request_169_4(data.stage);
        else if (data?.rewardState == BraveChallengeModel.Unbeaten)
        {
            BraveChallengeControl.Instance.Request_169_2(data.stage);
            (btn_go.isEnabled, isCD, timer) = (false, true, Platform.Clocks.Real);
        }
    }, true);

    protected override void Step()
    {
        // The rest ends once more than ten seconds have passed; a stage that can no longer be
        // challenged keeps the button as SetData left it.
        if (isCD && canGo && Platform.Clocks.Real - timer > LockSeconds) (isCD, btn_go.isEnabled) = (false, true);
    }

    /// <summary>
    /// SetRoleInfo and the button's action both check for null, so a closed card stays inert until
    /// SetData is called again.
    /// </summary>
    public void OnClose() => data = null;

    public void DestroyEffect()
    {
        fightEffect?.Destroy();
        fightEffect = null;
    }
}
