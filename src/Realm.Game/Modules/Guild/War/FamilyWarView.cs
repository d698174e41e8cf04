/*
 * Draws the war page from FamilyWarModel and passes the player's choice on to FamilyWarControl or
 * MapMode. Opening it draws what the model already holds and then sends Request_55_10; later
 * changes arrive through DataUpdated, which redraws the parts concerned. Show repeats each second
 * for the countdown and the phase, while the apply button is redrawn only on opening and on
 * Update_55_1. Two hosts hold the inner pages: go_child has the guild info page, opened along with
 * this one, and viewList, which sits on the panel go_subView, has those reached by the buttons.
 */
namespace Realm.Game.Modules.Guild.War;

/// <summary>
/// The page of the war between guilds: its phase, where the player's guild stands, and the one thing to do now: apply, cheer or go to the fight.
/// Areas, ranking, applications and rewards open over it.
/// </summary>
public sealed class FamilyWarView : BaseView<FamilyWarView>
{
    const int Always = int.MaxValue, MayCheer = 1, NoCheer = 0;
    /// <summary>The two halves of a turn are rows of their own, the second one ten numbers further.</summary>
    const uint SecondHalf = 10;
    const float BetweenLines = 10;
    const string ApplyEffect = "10499";

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override int panelID => Function.GuildWar;

    [Child("btn_Apply")]                Button btn_Apply;
    [Child("btn_Apply/hhhd")]           SceneObject hhhd;
    [Child("lab_applyTime")]            UILabel lab_applyTime;
    [Child("go_funcs/btn_AreaInfo")]    Button btn_AreaInfo;
    [Child("go_funcs/btn_RankInfo")]    Button btn_RankInfo;
    [Child("go_funcs/btn_ApplyInfo")]   Button btn_ApplyInfo;
    [Child("go_funcs/btn_AwardInfo")]   Button btn_AwardInfo;
    [Child("go_score")]                 SceneObject go_score;
    [Child("go_score/lab_scoreDesc")]   UILabel lab_scoreDesc;
    [Child("go_warInfo")]               SceneObject go_warInfo;
    [Child("go_warInfo/lab_warTitle")]  UILabel lab_warTitle;
    [Child("go_warInfo/lab_warDesc")]   UILabel lab_warDesc;
    [Child("go_course")]                SceneObject go_course;
    [Child("btn_help")]                 Button btn_help;
    [Child("go_Info/lab_ranking")]      UILabel lab_ranking;
    [Child("go_Info/lab_area")]         UILabel lab_area;
    [Child("go_Info/lab_rounds")]       UILabel lab_rounds;
    [Child("diban/stare")]              EffectSlot go_stare;
    [Child("diban/suo")]                SceneObject go_suo;
    [Child("diban/area")]               UISprite sp_area;
    [Child("go_child")]                 PageHost go_child;
    [Child("go_child/view")]            SceneObject go_subView;
    [Child("go_child/view")]            PageHost viewList;
    [Child("go_child/view/title")]      UILabel title;
    [Child("go_child/view/btn_close")]  Button btn_closeView;
    [Child("go_child/view/go_funcs")]   SceneObject go_funcs;
    [Child("go_child/view/go_funcs/btn_1")]      Button btn_1;
    [Child("go_child/view/go_funcs/btn_2")]      Button btn_2;
    [Child("go_child/view/go_funcs/hightlight")] SceneObject go_funcsHi;

    /// <summary>
    /// The running one-second repeat, kept so that ShowEachSecond can cancel it before starting
    /// another.
    /// </summary>
    int timer;

    static FamilyWarModel Model => FamilyWarModel.Instance;

    // ---- opening

    public override void Init()
    {
        (btn_AreaInfo.onClick, btn_RankInfo.onClick, btn_ApplyInfo.onClick, btn_AwardInfo.onClick) =
            (OnAreaInfoBtnClick, OnRankInfoBtnClick, OnApplyInfoBtnClick, OnAwardInfoBtnClick);
        btn_Apply.onClick = OnApplyBtnClick;
        btn_help.onClick = _ => Rules_1_View.Instance.OpenView(panelID);
        btn_closeView.onClick = _ => HideSubView();
        // Escape takes the same path as the close button, so the page inside is closed along with
        // the panel.
        go_subView.ClosesOnEscape(HideSubView);
        go_child.Add<FamilyWarGuildInfoView>();
        viewList.Add<FamilyWarGuildRankInfoView>();
        viewList.Add<FamilyWarGuildAreaInfoView>();
        viewList.Add<FamilyWarMemberApplyInfoView>();
        viewList.Add<FamilyWarGuildApplyInfoView>();
        viewList.Add<FamilyWarGuildAwardView>();
        viewList.Add<FamilyWarPersonAwardView>();
    }

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        HideSubView();
        go_child.Open();
        ShowEachSecond();
        UpdateApplyBtn();
        UpdateGuildAreaInfo();
        FamilyWarControl.Instance.Request_55_10();
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            case FamilyWarModel.Update_55_10:
                ShowEachSecond();
                UpdateGuildAreaInfo();
                break;
            case FamilyWarModel.Update_55_1:
                ShowEachSecond();
                UpdateApplyBtn();
                UpdateGuildAreaInfo();
                break;
        }
    }

    // ---- the phase

    void ShowEachSecond()
    {
        // Without this cancel, each update from the model would leave one more timer running Show.
        // The direct call at the end draws the new state at once instead of a second later.
        Platform.Timers.Cancel(timer);
        timer = Opening.Repeat(1, 1, Always, Show);
        Show();
    }

    void Show()
    {
        int left = Model.GetEndTime();
        bool isFought = Model.IsInFightTime();
        // The fight is tested first, then the time for applications; whatever remains gets the
        // text that also names the current round. During applications the wording depends on
        // whether the guild is already in.
        lab_applyTime.text = isFought ? Word("FamilyWarView_1000", TimeUtil.GetTimeMmss(left))
            : Model.IsInApplyTime() ? Word(Model.CanJoin() ? "FamilyWarView.Begins" : "FamilyWarView_1100", TimeUtil.GetRemainTime(left))
            : Word("FamilyWarView_1200", TimeUtil.GetTimeMmss(left), Model.GetCurRound());
        (go_score.Active, go_warInfo.Active, go_course.Active) = (isFought, !isFought, Model.IsInApplyTime());
        lab_scoreDesc.spacingY = lab_warDesc.spacingY = BetweenLines;
        lab_scoreDesc.text = isFought ? Word("FamilyWarView_1300", Model.GetGuildScore(), Model.GetGuildRank()) : "";
        uint turn = Model.GetCurTurn();
        lab_warTitle.text = isFought ? "" : Word("FamilyWarView_1400", turn);
        // For turn 2 the calendar is searched for turns 2 and 12. A half without a row gets an
        // empty time.
        lab_warDesc.text = isFought ? "" : Word("FamilyWarView_1500", TimeOf(turn), TimeOf(turn + SecondHalf));
    }

    /// <summary>When a part of the war is fought, as the calendar says.</summary>
    string TimeOf(uint turn) => BaseDataMgr.instance.GetItem<SysCrontabActivity>(row => row.id == panelID && row.turn == turn)?.instruction ?? "";

    // ---- the guild's part in it

    void UpdateApplyBtn()
    {
        // A true CanJoin is read as "already in": it switches the button off during applications
        // and turns it into the way to the battlefield afterwards.
        bool joined = Model.CanJoin();
        int area = Model.GetCurArea(), cheer = Model.GetCheerStatus();
        if (Model.IsInApplyTime())
        {
            btn_Apply.isEnabled = hhhd.Active = !joined;
            btn_Apply.text = Word(joined ? "FamilyWarView_1600" : "FamilyWarView_1700");
            // Even if the model knows an area, 0 keeps the lock showing in place of the icon until
            // applications are over.
            area = 0;
        }
        else
        {
            // A guild that is in can always press the button here; any other only while the cheer
            // status is 1. Status 0 and all remaining values differ in the text alone, with the
            // button off. OnApplyBtnClick splits the cases the same way, so the two have to change
            // together.
            btn_Apply.isEnabled = joined || cheer == MayCheer;
            hhhd.Active = joined && !MapParser.Instance.IsGuildWar;
            btn_Apply.text = Word(joined ? "FamilyWarView_1800" : cheer switch
            {
                MayCheer => "FamilyWarView_1900",
                NoCheer => "FamilyWarView_2000",
                _ => "FamilyWarView_2100",
            });
        }
        (go_suo.Active, sp_area.Owner.Active) = (area < 1, area >= 1);
        // Areas count from 1 and icons from 0, so area 3 takes icon 2. Below 1 the sprite is
        // hidden and keeps its old name.
        if (area >= 1) sp_area.spriteName = FamilyWarModel.GetDjIcon(area - 1);
    }

    void OnApplyBtnClick(SceneObject go)
    {
        // The phase is asked again at the click, because the button may have been drawn in an
        // earlier one. Applying sends Request_55_2 and cheering Request_55_12. Only a guild that
        // is in travels, and a player already on a guild war map gets a message instead of a scene
        // change.
        if (Model.IsInApplyTime()) FamilyWarControl.Instance.Request_55_2();
        else if (!Model.CanJoin()) FamilyWarControl.Instance.Request_55_12();
        else if (MapParser.Instance.IsGuildWar) MessageManager.Show(Word("FamilyWarView_900"));
        else MapMode.Instance.changeScene(FamilyWarModel.Battlefield);
    }

    void UpdateGuildAreaInfo()
    {
        go_stare.Show(ApplyEffect, Model.IsInApplyTime());
        // A ranking of 0 or less counts as having no place and is written as a word instead of a
        // number.
        lab_ranking.text = Word("FamilyWarView_2200") + (Model.GetCurRanking() is > 0 and var place ? $"{place}" : Word("FamilyWarView_2300"));
        lab_area.text = Word("FamilyWarView_2400") + FamilyWarModel.GetDjstr(Model.GetCurArea());
        lab_rounds.text = Word("FamilyWarView_2500", VoUtils.GetChineseNum(Model.GetCurTurn()));
    }

    // ---- what opens over the page

    void HideSubView()
    {
        // The page is closed before the panel that hosts it is switched off. HandleAfterOpenView
        // calls this too, so the war page starts with nothing lying over it.
        viewList.Close();
        go_subView.Active = false;
    }

    /// <summary>
    /// Called before a page is opened in viewList, so that the panel is active by then. hasTabs
    /// decides whether the pair of tab buttons shows; area and ranking have a single page and pass
    /// false.
    /// </summary>
    void ShowSubView(string text, bool hasTabs)
    {
        title.text = text;
        (go_subView.Active, go_funcs.Active) = (true, hasTabs);
    }

    void OnAreaInfoBtnClick(SceneObject go)
    {
        ShowSubView(Word("FamilyWarView_100", Model.GetCurTurn()), false);
        viewList.Open<FamilyWarGuildAreaInfoView>();
    }

    void OnRankInfoBtnClick(SceneObject go)
    {
        ShowSubView(Word("FamilyWarView_200"), false);
        viewList.Open<FamilyWarGuildRankInfoView>();
    }

    void OnApplyInfoBtnClick(SceneObject go) =>
        ShowTabs("FamilyWarView_300", "FamilyWarView_400", viewList.Open<FamilyWarGuildApplyInfoView>, "FamilyWarView_500", viewList.Open<FamilyWarMemberApplyInfoView>);

    void OnAwardInfoBtnClick(SceneObject go) =>
        ShowTabs("FamilyWarView_600", "FamilyWarView_700", viewList.Open<FamilyWarGuildAwardView>, "FamilyWarView_800", viewList.Open<FamilyWarPersonAwardView>);

    /// <summary>Applications and rewards have two pages each, the guild's first.</summary>
    void ShowTabs(string heading, string first, Action openFirst, string second, Action openSecond)
    {
        ShowSubView(Word(heading), true);
        (btn_1.text, btn_2.text) = (Word(first), Word(second));
        // The same two buttons serve applications and rewards, so their handlers are replaced at
        // each opening. Left as they were, they would open the pages of the other pair.
        btn_1.onClick = tab => Choose(tab, openFirst);
        btn_2.onClick = tab => Choose(tab, openSecond);
        // Counts as a press on the first tab, which keeps highlight and page in agreement from the
        // start.
        Choose(btn_1.Owner, openFirst);
    }

    void Choose(SceneObject tab, Action open)
    {
        UtilsHelper.AddChild(tab, go_funcsHi, true);
        open();
    }
}
