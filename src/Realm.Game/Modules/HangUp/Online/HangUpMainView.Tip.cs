/*
 * Handles a chosen camp from the click to the departure. OnClickCamp stores the choice, shows the
 * model and asks for the number of players there; the answer leads through DataUpdated to
 * ShowCurMonsterTips, which fills and places the tip. A hero below the camp's defence has to wait
 * while Update counts down. OnGo then passes through the map check, the question about liveness
 * and the warning about levels before the scene changes. CloseTip undoes the choice and can come
 * at any point between.
 */
namespace Realm.Game.Modules.HangUp.Online;

// What is told of a camp that was clicked, and the way there.
public sealed partial class HangUpMainView
{
    const float offsetX = 80, offsetY = 50;
    const int WarningSeconds = 3, LevelGap = 10, GrowStronger = 2;
    const string WarningEffect = "10051";

    [Child("curMonster")]                SceneObject curMonster;
    [Child("curMonster/mask")]           Button tipMask;
    [Child("curMonster/bg")]             UIWidget bg;
    [Child("curMonster/lab_name")]       UILabel lab_name;
    [Child("curMonster/lab_defense")]    UILabel lab_defense;
    [Child("curMonster/lab_efficiency")] UILabel lab_efficiency;
    [Child("curMonster/lab_num")]        UILabel lab_num;
    [Child("curMonster/lab_desc")]       UILabel lab_desc;
    [Child("curMonster/warning")]        EffectSlot effectMode;
    [Child("curMonster/lab_reward")]     RewardRow rewards;
    [Child("curMonster/btn_up")]         Button btn_up;
    [Child("curMonster/btn_go")]         Button btn_go;

    CampItem? chosen;
    SysSodom? CurSelectVo;
    SysMonsterVo? CurMonsterVo;
    /// <summary>
    /// Kept in world space at the click and turned into the window's own space when the tip is
    /// placed.
    /// </summary>
    Vector3 clickPos;
    /// <summary>Seconds for which a hero who is too weak must read the warning; negative otherwise.</summary>
    int countdown = -1;
    double timer;

    void InitTip()
    {
        (tipMask.onClick, btn_up.onClick, btn_go.onClick) = (_ => CloseTip(), onUp, OnGo);
        curMonster.ClosesOnEscape(CloseTip, btn_go.PressByKey);
    }

    /// <summary>The tip comes with the server's word on how many train there.</summary>
    void OnClickCamp(CampItem entry, SysSodom camp)
    {
        // Turns the camp chosen before back into a head while chosen still points to it.
        CloseTip();
        if (CampItem.MonsterOf(camp) is not { } kind) return;
        (chosen, CurSelectVo, CurMonsterVo, clickPos) = (entry, camp, kind, entry.Node.Position);
        HangUpControl.Instance.Sen_8_82(camp.map_id);
        entry.ShowModel(kind);
    }

    public void ShowCurMonsterTips()
    {
        // The answer can arrive after the tip was closed, when CurSelectVo is null and nothing may
        // open.
        if (CurSelectVo is not { } camp || CurMonsterVo == null) return;
        (curMonster.Active, curMonster.LocalPosition) = (true, Beside(gameObject!.ToLocal(clickPos)));
        lab_name.text = CurMonsterVo.name;
        lab_defense.text = Word("HangUpMainView_400") + camp.defend;
        lab_efficiency.text = Word("HangUpMainView_500") + VoUtils.GetStringValue(camp.eff).Grouped() + Word("HangUpMainView_600");
        // The number in Mode belongs to Mode.mapId alone; for another camp 0 is shown rather than
        // a foreign count.
        lab_num.text = Word("HangUpMainView_900") + (Mode.mapId == camp.map_id ? Mode.num : 0);
        uint defence = MeVo.instance.Def;
        // An equal defence suffices: 500 against 500 is not too weak.
        bool tooWeak = camp.defend > defence;
        lab_desc.text = tooWeak ? Word("HangUpMainView_1000", defence) : Word("HangUpMainView_1200", defence);
        (btn_up.Owner.Active, btn_go.isEnabled, countdown) = (tooWeak, !tooWeak, tooWeak ? WarningSeconds : -1);
        // With both buttons shown, this one mirrors btn_up: with that at 120 it goes to -120.
        // Alone it stands in the middle.
        btn_go.Owner.LocalPosition = btn_go.Owner.LocalPosition with { X = tooWeak ? -btn_up.Owner.LocalPosition.X : 0 };
        btn_go.text = tooWeak ? Word("HangUpMainView_1100", countdown) : Word("HangUpMainView.Go");
        if (tooWeak) effectMode.Play(WarningEffect);
        else effectMode.Stop();
        string? goods = BaseDataMgr.instance.GetDataById<SysDailyActivityVo>((uint)panelID)?.rewards;
        rewards.Show(StringUtils.GetStringToInt(goods).Select(id => ((uint)id, 1ul)));
    }

    /// <summary>On the side of a point that has more room, and within the picture: the minutes above it stay to be read.</summary>
    Vector3 Beside(Vector3 point)
    {
        // With a width of 400 the reach is 280, so a point at 100 puts the tip's middle at -180,
        // and one at -100 at 180.
        float reach = bg.width / 2f + offsetX, far = bg.height / 4f;
        // Points within a quarter of the height from the middle are not shifted. With a height of
        // 300, a point at 100 is moved by (50 - 300) / 2 = -125.
        float rise = point.Y > far ? (offsetY - bg.height) / 2 : point.Y < -far ? (bg.height + offsetY) / 2 : 0;
        // Room is never negative, as Math.Clamp throws when its lower bound is above the upper. A
        // tip taller than the view is held at its middle.
        float middle = gameObject!.ToLocal(sv_monster.Owner.Position).Y, room = Math.Max(0, (sv_monster.panel.GetViewSize().Y - bg.height) / 2);
        return new(point.X > 0 ? point.X - reach : point.X + reach, Math.Clamp(point.Y + rise, middle - room, middle + room), 0);
    }

    public override void Update()
    {
        if (countdown < 0 || Platform.Clocks.Game <= timer) return;
        timer = Platform.Clocks.Game + 1;
        // From 2 the count goes to 1 and is written on the button; the next step reaches 0,
        // enables the button and sets -1, which stops the counting.
        if (--countdown > 0) btn_go.text = Word("HangUpMainView_2000", countdown);
        else (btn_go.text, btn_go.isEnabled, countdown) = (Word("HangUpMainView.Go"), true, -1);
    }

    void CloseTip()
    {
        chosen?.HideModel();
        (chosen, CurSelectVo, curMonster.Active, countdown) = (null, null, false, -1);
    }

    public void onUp(SceneObject go)
    {
        CloseView();
        UIGuideConst.openByUIGuideID2(GrowStronger);
    }

    public void OnGo(SceneObject go) => MapMode.Instance.CheckMapAction(() =>
    {
        int runs = Assistant.GetCurTimes((uint)panelID);
        // Goes straight on if the assistant is closed or screened for this, or if liveness has
        // reached the runs. With 3 runs and a liveness of 2 the player is asked, and may still go.
        if (!Assistant.IsOpen((uint)panelID, true) || Assistant.IsScreenFunc(AssistantEntry) || Mode.liveness >= runs) OnGo_(go);
        else
            ConfirmMgr.Instance.ShowSelectOneAlert(Word("HangUpMainView_1300", runs), "SELECT_ONE", EarnLiveness,
                Word("HangUpMainView_1400"), () => OnGo_(go), Word("HangUpMainView_1500"));
    }, true);

    void EarnLiveness()
    {
        ExperienceView.Instance.OpenView(ExperienceViewType.RCHD, ExperienceView.SubViewType.None, null);
        CloseView();
    }

    public void OnGo_(SceneObject go)
    {
        // Checked again because the tip may have been closed while a question was open.
        if (CurSelectVo is not { } camp || CurMonsterVo is not { } kind) return;
        // A monster of level 60 is 10 ahead of a hero of 50 and brings the warning; one of 59 does
        // not. The other direction has the same limit.
        int ahead = kind.lvl - MeVo.instance.Level;
        if (ahead >= LevelGap) Warn(Word("HangUpMainView_1600", kind.name, ahead), Word("HangUpMainView_1700"));
        else if (ahead <= -LevelGap) Warn(Word("HangUpMainView_1800", kind.name, -ahead), Word("HangUpMainView_1900"));
        else SetOut();

        void Warn(string words, string button) => ConfirmMgr.Instance.ShowOkAlertClose2(words, "HANGUPTIPS", SetOut, button);
        // Uses the camp captured above, so closing the tip during the warning does not change the
        // destination.
        void SetOut() => MapMode.Instance.changeScene(camp.map_id);
    }
}
