/*
 * Shows the guild's boss in one of two forms, chosen by isDead. OpenView stores the find and the
 * flag; UpdateInfo then draws head, health and shield, and either the buttons and values for a
 * fight or, through ShowResult, how it ended. The ranking is filled by updateRewardInfo in both
 * forms. Result and ranking read the same list, p.other: the entry with key 0 stands apart, while
 * the others carry their place in key, the name in val and the share in type.
 */
namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>The guild's boss in the secret area: how it stands, who has hurt it, and the way to it; or who has brought it down.</summary>
public sealed class GuildChallengeView1 : BaseView<GuildChallengeView1>
{
    /// <summary>
    /// The first number of the attribute row that holds the full health.
    /// </summary>
    const ulong Hp = 1;

    public override string url => "UI/Guild/GuildChallengeView1.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;

    [Child("mask")]                     Button mask;
    [Child("btn_canel")]                Button btn_canel;
    [Child("monsterInfo/lab_name")]     UILabel lab_name;
    [Child("monsterInfo/sli_hp")]       UISlider sli_hp;
    [Child("monsterInfo/sli_hp/dun")]   SceneObject shield;
    [Child("monsterInfo/item/icon")]    UISprite icon;
    [Child("monsterInfo/item/dead")]    SceneObject dead;
    [Child("integralInfo/lab_desc1")]   UILabel lab_desc1;
    [Child("integralInfo/lab_desc2")]   UILabel lab_desc2;
    [Child("integralInfo/lab_desc3")]   UILabel lab_desc3;
    [Child("rankInfo/sv_/grid_")]       UIGrid grid_;
    [Child("btn_go")]                   Button btn_go;
    [Child("btn_inspire")]              Button btn_inspire;

    PGuildAdventure p = new();
    SysMonsterVo? monster;
    bool isDead;

    static GuildSecretAreaNewMode Mode => GuildSecretAreaNewMode.Instance;

    public void OpenView(PGuildAdventure p, AdventureType type, SysMonsterVo? monster, bool isDead)
    {
        (this.p, this.monster, this.isDead) = (p, monster, isDead);
        OpenView();
    }

    public override void Init()
    {
        mask.onClick = btn_canel.onClick = OnClickClose;
        btn_go.onClick = OnGo;
        btn_inspire.onClick = _ =>
        {
            Mode.CurChallengeAdventure = p;
            InspireGeneralView.Instance.OpenViewByType(GeneralMode.InspireType.GuildSecretArea, p.luckyBag, p.id);
        };
    }

    public override void HandleAfterOpenView()
    {
        UpdateInfo();
        updateRewardInfo();
    }

    void UpdateInfo()
    {
        icon.ShowHead(monster);
        icon.grey = dead.Active = btn_canel.Owner.Active = isDead;
        btn_go.Owner.Active = btn_inspire.Owner.Active = !isDead;
        lab_name.text = monster.TitleOf(monster.Warning());
        // Takes the first row that starts with Hp and has a second number, which is the full
        // health. No such row, or no monster, gives 0.
        ulong full = monster?.attribute.FirstOrDefault(static row => row is [Hp, _, ..])?[1] ?? 0;
        // 250 left of 1000 gives 0.25. When the full health is unknown the bar is drawn full,
        // which also avoids dividing by 0.
        sli_hp.value = full == 0 ? 1 : (float)p.HpLeft / full;
        shield.Active = p.ShieldLeft != 0;
        if (isDead) ShowResult();
        else
        {
            // Without a monster row the added value is null, which joins as empty text.
            lab_desc1.text = Word("GuildChallengeView1_500") + monster?.gold.FirstOrDefault();
            lab_desc2.text = Word("GuildChallengeView1_600") + monster?.gold.ElementAtOrDefault(1);
            lab_desc3.text = Word("GuildChallengeView1_700") + p.ShieldLeft;
        }
    }

    void ShowResult()
    {
        // The player is looked up by name among the ranked entries. Null means that there is none,
        // which gives 0% and a word in place of the rank.
        var own = p.other.Find(static one => one.key != 0 && one.val == MeVo.instance.Name);
        lab_desc1.text = Word("GuildChallengeView1_100") + UILabel.Literal(p.other.Find(static one => one.key == 0)?.val ?? "");
        lab_desc2.text = Word("GuildChallengeView1_200") + (own == null ? "0%" : Adventures.Share(own.type));
        lab_desc3.text = Word("GuildChallengeView1_300") + (own == null ? Word("GuildChallengeView1_400") : $"{own.key}");
    }

    void updateRewardInfo()
    {
        // Sorts p.other itself by place. ShareItem takes its place from its position in the grid,
        // so without this the medals could go to the wrong members.
        p.other.StableSort(static (one, other) => one.key.CompareTo(other.key));
        // The entry with key 0 would come first and push the others down by one place.
        grid_.Fill<ShareItem, PKst>(p.other.FindAll(static one => one.key != 0));
    }

    void OnGo(SceneObject go)
    {
        if (MapParser.Instance.Is2_42)
        {
            MessageManager.Show(Word("GuildChallengeView1_800"));
            return;
        }
        (Mode.ChallengeGuildAdventure, Mode.CurChallengeAdventure) = (null, p);
        GuildSecretAreaNewControl.Instance.Sen177_3(p.id, GuildSecretAreaNewControl.CarryOut);
    }
}

/// <summary>A member's share in what the guild's boss has suffered.</summary>
sealed class ShareItem : UIEntry<PKst>
{
    [Child("sp_num")]     UISprite sp_num;
    [Child("lab_num")]    UILabel lab_num;
    [Child("lab_name")]   UILabel lab_name;
    [Child("lab_jifeng")] UILabel lab_jifeng;

    protected override void Show()
    {
        // The index starts at 0, so the first entry is place 1. Places 1 to 3 get a medal, and 4
        // is written as a number.
        Adventures.ShowPlace(index + 1, sp_num, lab_num);
        lab_name.SetLiteral(data.val);
        // A value of 1250 is written as 12.5%.
        lab_jifeng.text = Adventures.Share(data.type);
    }
}
