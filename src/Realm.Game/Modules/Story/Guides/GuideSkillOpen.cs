namespace Realm.Game.Modules.Story.Guides;

/// <summary>Which of the skill buttons 1 to 6 are open, and how the first fights present them. Position 0 is the attack.</summary>
public sealed class GuideSkillOpen : Singleton<GuideSkillOpen>
{
    public const uint skill2OpenMapId = 20012, skill3OpenMapId = 20022, skill4OpenMapId = 20023;
    const int PetSlot = 5;
    const float AutoFightHintDelay = 3;

    static readonly int[] levels = [0, 4, 10, 20, 36, 0, 50];

    /// <summary>The slot that the player is being shown; -1 is none.</summary>
    public int guideSkillId = -1;
    public ActionDisplay? nearestEnemy;
    /// <summary>The game time at which the hint about fighting by itself is due; 0 is never.</summary>
    public float _showGuajiTime;

    public int GetSkillOpenLevel(int index) => levels.ElementAtOrDefault(index);

    public bool IsSkillOpen(int index) => index > 0 && index < levels.Length && MeVo.instance.Level >= levels[index];

    /// <summary>Notes that the character was shown this button; only its level opens it.</summary>
    public void SetSkillOpen(int index, int value) => LocalVarManager.SetInt("Guide_SkillOpen" + index, value);

    // ---- maps

    public void CheckEnterScene(uint mapId)
    {
        int slot = mapId switch { skill2OpenMapId => 2, skill3OpenMapId => 3, _ => 0 };
        if (slot != 0 && !IsSkillOpen(slot)) MainView.Instance.skillView?.ShowSkillGuide(slot);
        CheckSkillData();
    }

    public void CheckSkillData()
    {
        if (!GuideModel.Instance.IsFirstGuideMap(MeVo.instance.mapId))
            foreach (int slot in (ReadOnlySpan<int>)[0, 1, PetSlot])
                if (!IsSkillOpen(slot)) SetSkillOpen(slot, 1);
        CheckMapOpen(2, skill2OpenMapId);
        CheckMapOpen(3, skill3OpenMapId);
        CheckMapOpen(4, skill4OpenMapId);
    }

    /// <summary>Where level and stars disagree, the stars of the slot's map say whether it was shown.</summary>
    public void CheckMapOpen(int index, uint mapId)
    {
        if (mapId == MeVo.instance.mapId || !CopyPointMode.Instance.bCopyInfoComplete) return;
        bool won = CopyPointMode.Instance.GetStarNum(mapId) >= 1;
        if (won != IsSkillOpen(index)) SetSkillOpen(index, won ? 1 : 0);
    }

    public void ChangeSceneOk()
    {
        GuideModel.Instance.IsShowGuide = false;
        if (!GuideModel.Instance.IsFirstGuideMap(MeVo.instance.mapId) || MapMode.CUR_MAP_PHASE != 1) return;
        for (int slot = 0; slot <= PetSlot; slot++) SetSkillOpen(slot, 0);
    }

    // ---- fights

    public void CheckMonsterBorn(int typeId)
    {
        if (MeVo.instance.mapId == skill4OpenMapId && !IsSkillOpen(4)) MainView.Instance.skillView?.toShowSkill = 4;
    }

    public void CheckShowGuide()
    {
        if (guideSkillId >= 0) ShowGuideSkill();
        else if (MeVo.instance.Level is 8 or 9 && _showGuajiTime == 0 && IsSkillOpen(2) && !GuideModel.Instance.IsShowGuide
            && !GuideScriptManager.Instance.GetGuideFlag(GuideType.GuideAutoFight))
            _showGuajiTime = (float)Platform.Clocks.Game + AutoFightHintDelay;
    }

    /// <summary>The first wound at level 9 or 10 brings a guide, once.</summary>
    public void ShowTalentSkill()
    {
        var (me, guides) = (MeVo.instance, GuideScriptManager.Instance);
        if (me.Level is not (9 or 10) || me.CurHp >= me.Hp || guides.GetGuideFlag(GuideType.GuidePetTalentSkill)) return;
        guides.SetGuideFlag(GuideType.GuidePetTalentSkill, true);
        guides.BeginScript(GuideType.GuidePetTalentSkill);
    }

    /// <summary>The object itself lasts as long as the program.</summary>
    public override void Clear() => (guideSkillId, nearestEnemy) = (-1, null);

    // ---- for scripts

    public void CheckStartStage() { }
    public void ShowGuideSkill() { }
    public Vector3 GetGuidePos(int skillId) => Vector3.Zero;
    public void MoveToAttackRange(ActionDisplay? enemyDisplay) { }
    public ActionDisplay? FindNearestEnemyInMapRange() => null;
    public bool IsSkillCover(ActionDisplay? enemy, int skillIndex) => false;
}
