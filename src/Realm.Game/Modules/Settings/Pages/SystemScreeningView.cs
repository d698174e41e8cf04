/*
 * Ties a column of toggles to the switches of the settings mode. Init gives each toggle its
 * present value and a callback that writes the new one back, so the view keeps no state of its
 * own. The setter in the mode changes a bit and, for those that pass an update code, tells the
 * listeners; nothing on this page saves the result.
 */
namespace Realm.Game.Modules.Settings.Pages;

/// <summary>The page of what is left out of the scene. The map follows each switch at once.</summary>
public sealed class SystemScreeningView : SimpleView
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("tog_guarder")]      UIToggle tog_screenGuarder;
    [Child("tog_playerEffect")] UIToggle tog_screenPlayerEffect;
    [Child("tog_wing")]         UIToggle tog_screenWing;
    [Child("tog_title")]        UIToggle tog_screenTitle;
    [Child("tog_ride")]         UIToggle tog_screenRide;
    [Child("tog_pet")]          UIToggle tog_screenPet;
    [Child("tog_shake")]        UIToggle tog_criteShake;
    [Child("tog_monster")]      UIToggle tog_screenMonster;
    [Child("tog_dress")]        UIToggle tog_screenDress;
    [Child("tog_sceneEffect")]  UIToggle tog_screenSceneEffect;

    static SystemSettingMode Mode => SystemSettingMode.Instance;

    public override void Init()
    {
        tog_screenGuarder.Offer(Mode.sysScreenGuarder, on => Mode.sysScreenGuarder = on);
        tog_screenPlayerEffect.Offer(Mode.sysScreenPlayerEffect, on => Mode.sysScreenPlayerEffect = on);
        tog_screenWing.Offer(Mode.sysScreenWing, on => Mode.sysScreenWing = on);
        tog_screenTitle.Offer(Mode.sysScreenTitle, on => Mode.sysScreenTitle = on);
        tog_screenRide.Offer(Mode.sysScreenRide, on => Mode.sysScreenRide = on);
        tog_screenPet.Offer(Mode.sysScreenPet, on => Mode.sysScreenPet = on);
        // Like the player effect switch, this one only changes its bit: its setter passes no
        // update code, while wing, title, ride, pet, monster, dress, guarder and scene effect do.
        tog_criteShake.Offer(Mode.CritShake, on => Mode.CritShake = on);
        tog_screenMonster.Offer(Mode.sysScreenMonster, on => Mode.sysScreenMonster = on);
        tog_screenDress.Offer(Mode.sysScreenDress, on => Mode.sysScreenDress = on);
        tog_screenSceneEffect.Offer(Mode.sysScreenSceneEffect, on => Mode.sysScreenSceneEffect = on);
    }
}
