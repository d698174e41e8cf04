/*
 * Changes settings on several tabs and checks their effect with AllFollows, first at once and
 * again after another character has played in between. The last part lets the automatic fight run,
 * to see that the skills switched off are really left alone.
 */
namespace Realm.Journeys.Settings;

/// <summary>Music, wings, pick-up and a skill are changed; sound, scene and automatic fight follow, also after a new sign-in.</summary>
public sealed class ChangeSettings : SettingsJourney
{
    const uint WhiteArmour = 101100102, SlimeJelly = 2003;

    /// <summary>
    /// Counts players who have wings, shown or hidden; whether they show is asked separately.
    /// </summary>
    static IEnumerable<RoleDisplay> Winged => AppMap.Instance.playerList.Where(player => player.TransWingBack.Alive());
    /// <summary>
    /// The hero's active skills without the normal attack, which are the ones the journey switches
    /// off.
    /// </summary>
    static uint[] Skills => [.. RoleSkillModel.Instance.MySkills.Where(id =>
        BaseDataMgr.instance.GetSysSkillBaseVo(id) is { is_normal_attack: false, active: true })];

    protected override void Play()
    {
        Begin(level: 12);
        Until(() => Winged.Any(player => player.TransWingBack!.Active), "somebody with wings shows");
        // The usual values come first, so that the later checks prove a change.
        Require(SoundMgr.Instance.SceneVolumn == 0.5f && Chosen.SysAutoPickCheck(WhiteArmour));

        var window = OpenSettings("System");
        window.Drag("window/window/sldMusic", new(-135, 0));
        Expect(() => window.Text("window/window/sldMusic/label"), "20");
        window.Button("Fastest").Tap();
        Picture("the music is lowered");
        window["tab"].Button("Hide").Tap();
        window.Tap("screening/tog_wing");
        window["tab"].Button("Auto-fight").Tap();
        window.Named("tog_autoPickWhite").Tap();
        window.Named("tog_autoBuyHp").Tap();
        // The purchase of potions is refused, and AllFollows expects it to be still off.
        Toast("needs VIP 2");
        window["tab"].Button("Skills").Tap();
        foreach (uint id in Skills) window["skill"].Row(BaseDataMgr.instance.GetSysSkillBaseVo(id)!.name).Tap();
        Picture("the skills are switched off");
        Close<SystemSettingNewView>();
        AllFollows();

        // Somebody else has the usual ones meanwhile.
        Begin(name: "Bertram");
        Require(SoundMgr.Instance.SceneVolumn == 0.5f && !Chosen.sysScreenWing);
        Begin();
        AllFollows();

        Travel(Maps.Sunmeadow);
        WalkTo(9, 1.8f);
        uint mana = Me.CurMp;
        var gold = Me.gold;
        Screen.Named("btn_daguai").Tap();
        // Ends on either sign: more than 12 gold gained, or mana spent. The second ends the wait
        // early, and the next line then fails the journey.
        Until(() => Me.gold > gold + 12 || Me.CurMp < mana, "some slimes have fallen");
        Require(Me.CurMp >= mana, "the automatic fight has used a skill");
    }

    void AllFollows()
    {
        // All is true for an empty list, so somebody with wings must be there before their absence
        // means anything.
        Until(() => Winged.Any(), "somebody has wings");
        Require(Winged.All(player => !player.TransWingBack!.Active), "wings still show");
        // The label's 20 is a volume of 0.2.
        Require(SoundMgr.Instance.SceneVolumn == 0.2f && Chosen.GameQuality == SystemSettingMode.GAME_QUALITY_BAD);
        Require(!Chosen.SysAutoPickCheck(WhiteArmour) && Chosen.SysAutoPickCheck(SlimeJelly) && !Chosen.AutoBuyHp);
        // The length is checked for the same reason: without skills the second half would pass by
        // itself.
        Require(Skills.Length > 0 && !Skills.Any(Chosen.GetSkillSettingById));
    }
}
