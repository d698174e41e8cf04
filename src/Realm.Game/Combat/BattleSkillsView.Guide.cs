using Realm.Engine.Motion;

namespace Realm.Game.Combat;

// The guide of the first map, which opens the buttons one by one and holds back the monsters meanwhile. Position 0 is the attack button.
public sealed partial class BattleSkillsView
{
    const int AllWaves = 2, LastTaught = 4, GuideOver = 4, FirstScript = 100;
    const uint LastMonsterOfGuide = 900001;

    static readonly Color32 switchedOff = new(51, 51, 51, 128);

    SceneObject? _currentGuideSkillBtn;
    int monsterWave;
    bool isFlying;

    /// <summary>The position that is shown at the next check; -1 = none.</summary>
    public int toShowSkill = -1;

    public int guideStage { get => BattleView.Instance._guideStage; set => BattleView.Instance._guideStage = value; }

    static bool OnFirstGuideMap => GuideModel.Instance.IsFirstGuideMap(MeVo.instance.mapId);

    // ---- its course

    public void ResetGuide() => (monsterWave, toShowSkill) = (0, -1);

    public void SetGuideInfo()
    {
        bool begins = OnFirstGuideMap && guideStage <= 1;
        (guideStage, monsterWave) = (begins ? 0 : -1, 0);
        if (begins) Main.Session.After(0, static () => GuideScriptManager.TriggerGuideForTest(FirstScript));
        else ShowGuideText(false, "");
        ShowSkillBtn(!OnFirstGuideMap);
    }

    public void CheckShowGuide()
    {
        if (guideStage >= 0 && MonsterMgr.Instance.LiveMonsterNumber == 0 && MapMode.Instance.waitMonList.Count > 0
            && GuideModel.Instance.IsFirstGuideMap(MapParser.Instance.MapId)) MapControl.Instance.RefreshMonster();
        if (toShowSkill >= 0) ShowSkillGuide(toShowSkill);
        toShowSkill = -1;
        GuideSkillOpen.Instance.CheckShowGuide();
    }

    /// <summary>Whether waiting monsters may come. No guide (stage -1) holds nobody back.</summary>
    public bool CanRefreshMonster()
    {
        if (!OnFirstGuideMap || guideStage < 0) return true;
        if (guideStage == 0) return false;
        if (monsterWave > AllWaves || GuideSkillOpen.Instance.guideSkillId != -1) return true;
        ResetUi();
        monsterWave++;
        return false;
    }

    /// <summary>Whether the guide goes on when this monster comes.</summary>
    public bool CheckGuide(uint monid, ushort x, ushort y)
    {
        if (monid == LastMonsterOfGuide) CancelGuide();
        return guideStage < GuideOver;
    }

    public void CancelGuide() => guideStage = GuideOver;

    public bool CheckPos(List<Vector3> positions) => Me is { } me && positions.Exists(position => Vector3.Distance(me.Position, position) < 1.3f);

    public void ShowGuideText(bool value, string content)
    {
        if (!BattleView.Instance.isInited) return;
        var box = BattleView.Instance.guideText;
        box.Active = value;
        box.Find("desc")?.Get<UILabel>()?.text = content;
    }

    // ---- a button opens

    /// <summary>Presents a skill button; without one of the first five, that which the waves so far have earned.</summary>
    public void ShowSkillGuide(int index)
    {
        if (!isInit) return;
        ShowGuideText(false, "");
        bool named = index is >= 1 and <= PetButton;
        int position = named ? index : monsterWave is >= 1 and <= LastTaught ? monsterWave - 1 : LastTaught;
        _currentGuideSkillBtn = named ? _skillButtons[index - 1].Owner : GetSkillBtnByIndex(position);
        EffectMgr.Instance.CreateUIEffect("30059", _currentGuideSkillBtn.Position, createdCallBack: _ => SkillOpenEffectCreatedCallback(position));
    }

    void SkillOpenEffectCreatedCallback(int position) => Main.Session.After(0.3f, () => ButtonFlyCallBack(position));

    void ButtonFlyCallBack(int index)
    {
        GuideSkillOpen.Instance.SetSkillOpen(index, 1);
        if (_currentGuideSkillBtn is not { } button) return;
        CheckLowSkillOpen(index);
        ShowSkillByGuide(button, true, index);
        GuideView.Instance.CloseView();
        int script = PositionOf(button) switch
        {
            0 => 101,
            1 => 102,
            >= 2 and <= LastTaught and var position => position + (OnFirstGuideMap ? 101 : 104),
            _ => 0,
        };
        if (script != 0) GuideScriptManager.TriggerGuideForTest(script);
        else ShowGuideText(false, "");
    }

    /// <summary>The buttons before this one come with it.</summary>
    void CheckLowSkillOpen(int skillIndex)
    {
        for (int position = 0; position < skillIndex && skillIndex <= LastTaught; position++)
        {
            if (GuideSkillOpen.Instance.IsSkillOpen(position)) continue;
            GuideSkillOpen.Instance.SetSkillOpen(position, 1);
            ShowSkillByGuide(GetSkillBtnByIndex(position), true, position);
        }
    }

    /// <summary>The guided button swells in the middle of the screen, and goes back to its place.</summary>
    public void ShowButtonFly(int index)
    {
        const float Beat = 0.5f;
        GuideSkillOpen.Instance.SetSkillOpen(index, 1);
        if (_currentGuideSkillBtn is not { } button || isFlying) return;
        ShowSkillByGuide(button, true, index);
        var (place, size) = (button.LocalPosition, button.LocalScale);
        button.Position = MainView.Instance.gameObject!.Position;
        isFlying = true;
        TweenScale.Begin(button, Beat, size * 2);
        Main.Session.After(2 * Beat, () =>
        {
            TweenPosition.Begin(button, Beat, place);
            TweenScale.Begin(button, Beat, size);
        });
        Main.Session.After(3 * Beat, () => isFlying = false);
    }

    // ---- the buttons

    public void ShowSkillBtn(bool value)
    {
        if (!isInit) return;
        foreach (int position in (int[])[0, 2, 3, 4]) ShowSkillByGuide(GetSkillBtnByIndex(position), value, position);
    }

    /// <summary>An open button always shows; a locked one when it is asked to, and then takes no touch.</summary>
    void ShowSkillByGuide(SceneObject button, bool value, int index)
    {
        // The attack is no skill slot, and never locked.
        bool open = index == 0 || GuideSkillOpen.Instance.IsSkillOpen(index);
        button.Active = open || value;
        setAttackBtnEnable(button, open);
        button.Find("lock")?.Active = !open;
    }

    void setAttackBtnEnable(SceneObject button, bool value)
    {
        button.Get<Button>()?.isEnabled = value;
        button.Find("icon")?.Get<UISprite>()?.color = value ? ColorConst.WHITE_COLOR : switchedOff;
    }

    SceneObject GetSkillBtnByIndex(int index) => (index switch { 0 => _btnAttack, 1 => _btnSkill1, 2 => _btnSkill2, 3 => _btnSkill3, _ => _btnSkill4 }).Owner;

    int PositionOf(SceneObject? button) => Array.FindIndex(_skillButtons, skill => skill.Owner == button) + 1;

    public Vector3 GetSkillTargetPos(SceneObject? guideObj) => (PositionOf(guideObj) > 0 ? guideObj! : _btnAttack.Owner).LocalPosition;
}
