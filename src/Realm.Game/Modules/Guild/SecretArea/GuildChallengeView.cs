/*
 * Shows a monster find and sends the player's choice to the server. OpenView stores the find, its
 * type and its monster row; HandleAfterOpenView then sets the buttons, the texts and the rewards.
 * A commonBoss can be fought, an eliteBoss offers just the call for help, and a guildCommonBoss
 * offers both until it has been shared. The wait between elite calls is kept in Mode.forHelpCD,
 * outside the view, so it outlasts closing; UpdateWait counts it down on the button.
 */
namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>A monster that was found in the secret area: what it leaves behind, and whether the player fights it or calls the guild.</summary>
public sealed class GuildChallengeView : BaseView<GuildChallengeView>
{
    /// <summary>
    /// UsualWait, in seconds, is used when the setting is missing.
    /// </summary>
    const uint Score = 900058, WaitSetting = 1147, UsualWait = 60;
    /// <summary>
    /// Stored in forHelpCD once the end of the wait has been announced, so that this happens once.
    /// Being negative, it also keeps WaitLeft below 1 and the button free.
    /// </summary>
    const int Noticed = -1;
    const float FlySeconds = 0.85f;

    public override string url => "UI/Guild/GuildChallengeView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;

    [Child("mask")]                  Button mask;
    [Child("title")]                 UILabel title;
    [Child("desc")]                  UILabel desc;
    [Child("monsterInfo/lab_name")]  UILabel lab_name;
    [Child("monsterInfo/lab_power")] UILabel lab_power;
    [Child("monsterInfo/item/icon")] UISprite icon;
    [Child("monsterInfo/item/tips")] UISprite grade;
    [Child("reward/sv_")]            RewardRow rewards;
    [Child("btns")]                  UIGrid btns;
    [Child("btns/btn_go")]           Button btn_go;
    [Child("btns/btn_go/background")] UISprite mainGround;
    [Child("btns/btn_forHelp")]      Button btn_forHelp;
    [Child("btns/btn_forHelp/background")] UISprite helpGround;
    [Child("forhelpTips")]           SceneObject forhelpTips;

    PGuildAdventure pGuildAdventure = new();
    AdventureType type;
    SysMonsterVo? monster;

    static GuildSecretAreaNewMode Mode => GuildSecretAreaNewMode.Instance;
    uint AdventureId => pGuildAdventure.id;
    static int WaitLeft => Mode.forHelpCD - ServerTime.Instance.Timestamp;

    public void OpenView(PGuildAdventure pGuildAdventure, AdventureType type, SysMonsterVo? monster)
    {
        (this.pGuildAdventure, this.type, this.monster) = (pGuildAdventure, type, monster);
        // The fields must be set before this, since HandleAfterOpenView reads them.
        OpenView();
    }

    public override void Init() => (mask.onClick, btn_go.onClick, btn_forHelp.onClick) = (OnClickClose, OnGo, OnForHelp);

    public override void HandleAfterOpenView()
    {
        UpdateBtnsInfo();
        UpdateInfo();
        if (type != AdventureType.eliteBoss) return;
        // Must follow UpdateBtnsInfo, whose caption it replaces while the wait lasts. Without this
        // first call the plain caption would stand until the first tick.
        UpdateWait();
        Opening.Repeat(1, 1, int.MaxValue, UpdateWait);
    }

    void UpdateBtnsInfo()
    {
        bool isElite = type == AdventureType.eliteBoss;
        forhelpTips.Active = isElite;
        // The && binds before the ||, so the empty shareName matters for guildCommonBoss alone. A
        // commonBoss gets no call button.
        btn_forHelp.Owner.Active = isElite || type == AdventureType.guildCommonBoss && pGuildAdventure.shareName == "";
        btn_forHelp.text = Word(isElite ? "GuildChallengeView_1400" : "GuildChallengeView_1500");
        btn_forHelp.isEnabled = type == AdventureType.guildCommonBoss || isElite && WaitLeft < 1;
        btn_go.Owner.Active = !isElite;
        // To call is all that the player can do.
        if (isElite) helpGround.look = mainGround.look;
        // Laid out after the buttons have been switched, so that the row fits those that are left.
        btns.Reposition();
    }

    void UpdateInfo()
    {
        icon.ShowHead(monster);
        switch (type)
        {
            case AdventureType.commonBoss:
                bool isCommon = pGuildAdventure.IsCommon;
                Fill("GuildChallengeView_400", "GuildChallengeView_500", isCommon ? "GuildChallengeView_100" : "GuildChallengeView_700",
                    isCommon ? Adventures.CommonGrade : Adventures.RareGrade, isCommon ? "" : Word("GuildChallengeView_600"));
                // In goods_private the common monster's drop comes first and the rare one's
                // second.
                ShowDrop(isCommon ? 0 : 1);
                break;
            case AdventureType.eliteBoss:
                Fill("GuildChallengeView_800", "GuildChallengeView_900", "GuildChallengeView_100", Adventures.EliteGrade);
                ShowDrop(0);
                break;
            case AdventureType.guildCommonBoss:
                Fill("GuildChallengeView_1200", "GuildChallengeView_1300", "GuildChallengeView_100", "");
                // It brings points for the event, of which these goods are the picture.
                rewards.Show([(Score, (ulong)(monster?.gold.FirstOrDefault() ?? 0))]);
                break;
        }
    }

    /// <summary>
    /// The caption, power and text are keys for Word, the mark is a sprite name, and the epithet is
    /// finished text. An empty mark hides the grade.
    /// </summary>
    void Fill(string caption, string power, string text, string mark, string epithet = "")
    {
        (title.text, desc.text, lab_name.text) = (Word(caption), Word(text), monster.TitleOf(epithet));
        lab_power.text = monster == null ? "" : Word("GuildSecretAreaNewView.Power", Word(power), monster.PowerColor(), monster.Power());
        grade.ShowGrade(mark);
    }

    void ShowDrop(int index) => rewards.Show(DropGoods.Of(monster?.goods_private.ElementAtOrDefault(index) ?? 0));

    /// <summary>The guild can be called again after a while.</summary>
    void UpdateWait()
    {
        // With forHelpCD at 1000 and the clock at 990 the button counts 10. At 1000 the second
        // branch frees it and stores Noticed, after which further ticks change nothing.
        if (WaitLeft > 0) btn_forHelp.text = Word("GuildChallengeView_1900", WaitLeft);
        else if (Mode.forHelpCD > 0)
        {
            Mode.forHelpCD = Noticed;
            btn_forHelp.text = Word("GuildChallengeView_2000");
            btn_forHelp.isEnabled = true;
        }
    }

    void OnGo(SceneObject go)
    {
        if (MapParser.Instance.Is2_42)
        {
            MessageManager.Show(Word("GuildChallengeView_1600"));
            return;
        }
        (Mode.ChallengeGuildAdventure, Mode.CurChallengeAdventure) = (pGuildAdventure, null);
        // Before the request goes out, Mode holds the find in ChallengeGuildAdventure and null in
        // CurChallengeAdventure; GuildChallengeView1 fills the pair the other way round.
        GuildSecretAreaNewControl.Instance.Sen177_3(AdventureId, GuildSecretAreaNewControl.CarryOut);
    }

    void OnForHelp(SceneObject go)
    {
        bool isElite = type == AdventureType.eliteBoss;
        MessageManager.Show(Word(isElite ? "GuildChallengeView_1700" : "GuildChallengeView_1800"));
        GuildSecretAreaNewControl.Instance.Sen177_3(AdventureId, GuildSecretAreaNewControl.CallForHelp);
        if (isElite)
        {
            // The wait starts with the sending, not with an answer. A call for a guildCommonBoss
            // starts none.
            Mode.forHelpCD = ServerTime.Instance.Timestamp + (int)Misc.Num(WaitSetting, missing: UsualWait);
            FlyToCalls();
            // Marks the find as shared at once, under the player's own name.
            pGuildAdventure.shareName = MeVo.instance.Name ?? "";
        }
        CloseView();
    }

    /// <summary>The monster's head shows where the calls are answered.</summary>
    void FlyToCalls()
    {
        // If the monster row, the button or the layer is missing, just the flight is left out; the
        // call has been sent by then.
        if (monster != null && GuildSecretAreaNewView.Instance.HelpButton is { } button && MainView.Instance.RewardItems is { } layer)
            GameUtils.RewardItemMoveToTarget(null, button.ToLocal(layer.Position), $"{monster.icon}", GameUtils.ItemsMoveToTargetType.monster, FlySeconds);
    }
}
