/*
 * Connects shared code to the features by filling the FeatureLinks slots with adapter objects and
 * the MeHooks slots with callbacks. Connect has to run before shared code relies on either. It
 * assigns and does not subscribe, so running it again replaces the links and does not double the
 * calls.
 */
namespace Realm.Game.App.Links;

/// <summary>The real answers to what shared code asks of the features.</summary>
public static class GameLinks
{
    public static void Connect()
    {
        FeatureLinks.Map = new MapLink();
        FeatureLinks.Actors = new ActorLink();
        FeatureLinks.Worn = new WornLink();
        FeatureLinks.Bag = new BagLink();
        FeatureLinks.Pets = new PetLink();
        FeatureLinks.Dialogs = new DialogLink();
        FeatureLinks.Social = new SocialLink();
        FeatureLinks.MainView = new MainViewLink();
        FeatureLinks.Login = new LoginLink();
        FeatureLinks.Effects = new EffectLink();

        MeHooks.HpChanged[MeHooks.Hp.Warning] = () => RoleControl.Instance.OnHeroHpDangerous();
        // The method group fixes the MapParser instance when Connect runs; the lambdas around it
        // look up their Instance on each call.
        MeHooks.FightModeChanged[MeHooks.FightMode.Map] = MapParser.Instance.UpdateFightMode;
        MeHooks.FightModeChanged[MeHooks.FightMode.Role] = () => RoleMode.Instance.OnChangeFightMode();
        MeHooks.VipChanged[MeHooks.Vip.Mall] = () => MallMode.Instance.IsOpenVIP = false;
        MeHooks.VipChanged[MeHooks.Vip.Treasure] = () => TeilTreasureModel.Instance.OnVIPLvChanged();
        MeHooks.VipChanged[MeHooks.Vip.Activities] = () => ExperienceMode.Instance.OnHeroVipLvUp();
        MeHooks.VipChanged[MeHooks.Vip.Functions] = OpenFunctions;
        MeHooks.VipChanged[MeHooks.Vip.Guild] = () => GuildMode.Instance.OnFuncWillChange();
    }

    /// <summary>What a higher VIP level has just opened must not stay closed until the next level.</summary>
    static void OpenFunctions()
    {
        // Cleared first, so that nothing the next call looks up there is answered from the old
        // entries.
        OpenLevelLimitManager.ClearCloseDic();
        CMessageModel.Instance.OnHeroLevelChanged();
    }
}
