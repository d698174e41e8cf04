/*
 * Shows the opponent a guildmate needs beaten, with its power or floor and the reward, and starts
 * the help when the player agrees. OpenView stores the kind of call and the call itself before it
 * opens the window, because HandleAfterOpenView and UpdateInfo read both fields to fill the
 * labels. Go later reads the same two fields to send the matching request. UpdateInfo and Go have
 * cases for dig, maya and secretArea only; another kind would fill no label and send nothing.
 */
namespace Realm.Game.Modules.Guild.Calls;

/// <summary>Whom one will fight for a guildmate, and what it brings.</summary>
public sealed class GuildAssistChallengeView : BaseView<GuildAssistChallengeView>
{
    const uint ForMine = 1048, ForDarkBoss = 1049, ForSecretArea = 1146;
    const string TooStrong = "[DB0606]", Beatable = "[00cc2d]";

    public override string url => "UI/Guild/GuildAssistChallengeView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override ShowTweenType isShowTween => ShowTweenType.SCALE;

    [Child("monsterInfo/lab_name")]     UILabel lab_name;
    [Child("monsterInfo/lab_power")]    UILabel lab_power;
    [Child("monsterInfo/item/icon")]    UISprite sp_icon;
    [Child("monsterInfo/item/tips")]    UISprite sp_dj;
    [Child("title")]                    UILabel lab_title;
    [Child("reward/sv_")]               RewardRow rewards;
    [Child("reward/none")]              UILabel lab_none;
    [Child("btn_go")]                   Button btn_go;
    [Child("mask")]                     Button mask;

    GuildAssistType type;
    PGuildAssist Info = new();

    public void OpenView(GuildAssistType type, PGuildAssist Info)
    {
        (this.type, this.Info) = (type, Info);
        OpenView();
    }

    public override void Init() => (btn_go.onClick, mask.onClick) = (_ => Go(), OnClickClose);

    public override void HandleAfterOpenView()
    {
        // At the limit the rewards give way to the note: with RepuNum equal to MostReputation this
        // is false and only lab_none shows.
        bool isRewarded = MallMode.Instance.RepuNum < MallMode.MostReputation;
        (rewards.Owner.Active, lab_none.Owner.Active) = (isRewarded, !isRewarded);
        UpdateInfo();
    }

    void UpdateInfo()
    {
        sp_dj.Owner.Active = type == GuildAssistType.secretArea;
        switch (type)
        {
            case GuildAssistType.dig:
                Fill("GuildAssistChallengeView_100", ForMine, UILabel.Literal(Info.Text(2)), Power("GuildAssistChallengeView_200", Info.Number(3)));
                sp_icon.SetHeadIcon(Info.Text(10), (byte)Info.Number(7), (byte)Info.Number(9), (byte)Info.Number(11));
                break;
            case GuildAssistType.maya:
                var boss = Info.Monster(0);
                // Entry 0 is the key into two tables here: the monster for name and level, and the
                // SysBossFight row for the floor, which falls back to 0.
                Fill("GuildAssistChallengeView_300", ForDarkBoss, NameOf(boss),
                    Word("GuildAssistChallengeView_400", BaseDataMgr.instance.GetDataById<SysBossFight>((uint)Info.Number(0))?.floor ?? 0));
                sp_icon.ShowHead(boss);
                break;
            case GuildAssistType.secretArea:
                var guardian = Info.Monster(1);
                // The guardian stands in entry 1, while entry 0 is what Go sends. Without a
                // guardian or a recommended power the number is 0, which no fight point is below,
                // so it is coloured Beatable.
                Fill("GuildAssistChallengeView_600", ForSecretArea, NameOf(guardian),
                    Power("GuildAssistChallengeView_700", guardian?.recommend_power.FirstOrDefault() ?? 0));
                sp_icon.ShowHead(guardian);
                break;
        }
    }

    void Fill(string title, uint setting, string name, string power)
    {
        (lab_title.text, lab_name.text, lab_power.text) = (Word(title), name, power);
        rewards.Show(BaseDataMgr.instance.GetDataById<SysMiscClient>(setting)?.num);
    }

    static string NameOf(SysMonsterVo? monster) => monster == null ? "" : $"{monster.name} Lv. {monster.lvl}";
    /// <summary>
    /// Equal power counts as beatable: against 5000, 4999 fight points give TooStrong and 5000 give
    /// Beatable.
    /// </summary>
    static string Power(string key, ulong power) => Word(key, power, MeVo.instance.FightPoint < power ? TooStrong : Beatable);

    void Go()
    {
        switch (type)
        {
            case GuildAssistType.dig: MiningWarControl.Instance.Sen_160_16(Info.roleId, Info.Number(6)); break;
            // Without a monster row for entry 0 this case does not match and the click does
            // nothing.
            case GuildAssistType.maya when Info.Monster(0) is { } boss:
                if (MeVo.instance.Level < boss.lvl) MessageManager.Show(Word("GuildAssistChallengeView_500", boss.lvl));
                else DarkBossControl.Instance.RequestCanAssist(Info.roleId, (uint)Info.Number(0));
                break;
            // The guarded case stands first, so while Is2_42 holds the player gets a message, and
            // neither the stored challenges nor the server are touched.
            case GuildAssistType.secretArea when MapParser.Instance.Is2_42: MessageManager.Show(Word("GuildAssistChallengeView_800")); break;
            case GuildAssistType.secretArea:
                var area = GuildSecretAreaNewMode.Instance;
                area.ChallengeGuildAdventure = area.CurChallengeAdventure = null;
                GuildSecretAreaNewControl.Instance.Sen177_3((uint)Info.Number(0), 0);
                break;
        }
    }
}
