namespace Realm.Game.Modules.JobChange;

/// <summary>What both changes of job have in common: handing everything in, and becoming somebody else.</summary>
static class NewCalling
{
    const string Light = "10514";
    /// <summary>On the main screen, beside its middle.</summary>
    static readonly Vector3 lightPlace = new(-113, 0, 0);
    const float LightSeconds = 2;
    /// <summary>What the first change opens: [kind, icon, text, the button's path on the main screen], and a guide.</summary>
    const uint Banner = 1123;

    static ChangeJobTaskModel Model => ChangeJobTaskModel.Instance;

    public static string JobName(int changes) => PlayerConst.GetJobName(MeVo.instance.job, changes);

    /// <summary>Asks the server for the change. What is missing is paid for, if the player agrees.</summary>
    public static void Question(bool allCommit, string question)
    {
        uint spend = Model.GetChangeJobSpend();
        if (!Model.KnowsPrices)
        {
            // Nobody pays a price that was not named.
            Model.AskPrices();
            MessageManager.Show(Word("NewCalling.NoPrice"));
        }
        else if (spend == 0) ChangeJobTaskControl.Instance.RequestLevelBreak((byte)(allCommit ? 0 : 1));
        else ConfirmMgr.Instance.ShowCommonAlert(Word(question, spend), "OK_CANCEL", () =>
        {
            if (VoUtils.CheckMoneyEnough(GoodsConst.DIAM_GOODS_ID, spend)) ChangeJobTaskControl.Instance.RequestLevelBreak(1);
            else UIGuideConst.openByUIGuideID(Function.Recharge);
        }, Word("NewCalling.Pay"));
    }

    /// <summary>The light stands over the whole screen, whatever closes below it.</summary>
    public static void Shine() => EffectMgr.Instance.CreateUIEffect(Light, Vector3.Zero, needCache: false, createdCallBack: static made =>
    {
        UtilsHelper.AddChild(MainView.Instance.gameObject, made, true, Vector3.One, lightPlace, Vector3.Zero);
        if (made.Alive()) made.SetLayer(Layers.TopUI);
    });

    /// <summary>When the light is gone, the player hears who the hero is now. Whatever else is to be celebrated waits for that.</summary>
    public static void Announce()
    {
        Model.AwaitsName = true;
        Main.Session.After(LightSeconds, ShowName);
    }

    public static void ShowName()
    {
        Model.AwaitsName = false;
        if (BaseDataMgr.instance.GetDataById<SysMiscClient>(Banner)?.character is not [[var kind, var icon, var text, ..] row, ..]) return;
        var me = MeVo.instance;
        ViewManager.CloseAllView();
        VipFuncOpenView.Instance.OpenTheView(new()
        {
            function_fly = [kind, StringUtils.Say(icon, me.job, me.ChangeJobLevel), StringUtils.Say(text, JobName(me.ChangeJobLevel)), .. row.Skip(3)],
            vip_guide = (int)Misc.Num(Banner),
        });
        ShowSkill();
    }

    /// <summary>What the hero has learned by it flies to its button, when the name has been read.</summary>
    static void ShowSkill()
    {
        if (RoleSkillModel.Instance.MySkills.Select(static id => RoleSkillModel.Row(id))
            .FirstOrDefault(static skill => skill is { active: true, transfer: > 0 } && skill.transfer == MeVo.instance.ChangeJobLevel) is { } skill)
        {
            int button = SkillSlots.ButtonOf((uint)skill.id);
            SkillOpenView.Instance.OpenTheView((SkillOpenView.Skill)Math.Max(button, 0), isSkill: true, showMove: button >= 0, (uint)skill.id, null);
        }
    }
}
