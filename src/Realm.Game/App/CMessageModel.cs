namespace Realm.Game.App;

/// <summary>Changes that many features want to hear of, whoever caused them. Keeps no data of its own.</summary>
public sealed class CMessageModel : BaseMode<CMessageModel>
{
    public const int UPDATE_MODELINUI = 255;            // another player's equipment window has opened
    public const int UPDATE_MODELOUTUI = 250;           // ... and is about to close
    public const int UPDATE_MAINICON_IN = 251;          // the top-right icon group was hidden
    public const int UPDATE_MAINICON_OUT = 252;         // ... and is shown again
    public const int UPDATE_FUNC_CHECKOPEN = 249;       // level, VIP level, quests or day changed: a function may open
    public const int UPDATE_HERO_MONEY_CHANGED = 248;
    public const int UPDATE_TEAMID = 247;               // some player's team changed
    public const int UPDATE_DAY_CHANGED = 246;

    public void TriggerModelInUI() => DataUpdate(UPDATE_MODELINUI);
    public void TriggerModelOutUI() => DataUpdate(UPDATE_MODELOUTUI);
    public void TriggerMainIconGroupAction(bool isIn) => DataUpdate(isIn ? UPDATE_MAINICON_IN : UPDATE_MAINICON_OUT);
    public void OnHeroLevelChanged() => DataUpdate(UPDATE_FUNC_CHECKOPEN);
    public void OnTaskChanged() => DataUpdate(UPDATE_FUNC_CHECKOPEN);
    public void OnHeroMoneyChanged() => DataUpdate(UPDATE_HERO_MONEY_CHANGED);
    public void OnTeamIdChanged(ulong id, uint teamId) => DataUpdate(UPDATE_TEAMID);

    public void OnDayChanged()
    {
        DataUpdate(UPDATE_FUNC_CHECKOPEN);
        DataUpdate(UPDATE_DAY_CHANGED);
    }
}
