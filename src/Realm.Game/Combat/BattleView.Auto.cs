namespace Realm.Game.Combat;

// The hero fights by itself, and a sign over its head says so.
public sealed partial class BattleView
{
    const int LevelOfFightingAlone = 8, GuideOfFightingAlone = 109;

    SceneObject? _autoSystemEffect;
    bool _hasLoadAutoSystemEffect, clickedEntrust;

    static bool FightsAlone => BattleMode.Instance.IsAutoSystem || BattleMode.Instance.IsHalfAutoSystem;

    /// <summary>A mark ends with the body that it follows.</summary>
    bool HasMark => _autoSystemEffect.Alive() && _autoSystemEffect.Get<EffectControler>() is { Enabled: true };

    void UpdateAutoSystemStatu()
    {
        if (HasMark) _autoSystemEffect!.Active = FightsAlone;
        else if (FightsAlone && !_hasLoadAutoSystemEffect && AppMap.Instance.me?.gameObject is { } me)
        {
            _hasLoadAutoSystemEffect = true;
            EffectMgr.Instance.CreateMainFollowEffect(UrlUtils.GetUIEffectUrl(EffectId.UI_AutoBattle), me, new(0, 2, 0), createdCallBack: CreateAutoBattleEffectBack, isAbsUrl: true, rotationForMain: true);
        }
    }

    void UpdateHalfAutoSystemStatu()
    {
        UpdateAutoSystemStatu();
        MainBottomView.Instance.UpdateAutoSystem();
    }

    void CreateAutoBattleEffectBack(SceneObject? obj)
    {
        _hasLoadAutoSystemEffect = false;
        if (HasMark)
        {
            // The view closed and opened again before the first one came.
            obj?.Get<EffectControler>()?.Clear(false);
            return;
        }
        _autoSystemEffect = obj;
        if (obj.Alive()) obj.Active = IsOpened && FightsAlone;
    }

    /// <summary>Takes the sign of the automatic fight away.</summary>
    public void HideHalfAiStatus()
    {
        if (HasMark) _autoSystemEffect!.Active = false;
    }

    /// <summary>The panel itself stays for as long as the program runs.</summary>
    public override void Clear() => _hasLoadAutoSystemEffect = false;

    public bool isGuajiOpened() => MeVo.instance.Level >= LevelOfFightingAlone;

    public void CallHalfEntrust(SceneObject? go)
    {
        if (TakeAutoFightTap(isGuajiOpened())) clickedEntrust = !BattleMode.Instance.IsHalfAutoSystem;
    }

    /// <summary>What every switch of the automatic fight does first. False when the player is still too new for it, and has been told so.</summary>
    public static bool TakeAutoFightTap(bool allowed)
    {
        if (!allowed)
        {
            MessageManager.Show(Word("BattleView_1000") + LevelOfFightingAlone + Word("BattleView_1100"));
            return false;
        }
        if (!GuideScriptManager.Instance.GetGuideFlag(GuideOfFightingAlone)) GuideScriptManager.Instance.SetGuideFlag(GuideOfFightingAlone, true);
        if (BattleMode.Instance.IsHalfAutoSystem) StatisLog.SendNewbieStep(StatisLog.S_10330);
        return true;
    }

    public void CheckContinueEntrust(bool checkMap, float delay)
    {
        if (!IsOpened || !clickedEntrust || MapParser.Instance.IsWildMap || MapParser.Instance.IsCityMap) return;
        Main.Session.After(delay, static () => AppMap.Instance.me?.SetTaskMonster(null));
    }
}
