/*
 * Presents the reward of the running VIP quest, with its texts, power, skill and a model.
 * CheckOpen refuses to open without the quest; UpdateInfo then derives the needed level and the
 * gift from it, and hands over to ShowPet or ShowGuardian by the gift's model type. Both ask for a
 * model that OnModel places in the window. They also leave curPetVo set or null, by which OnMore
 * picks the details to open.
 */
namespace Realm.Game.Modules.Shop.VipLevels;

/// <summary>The companion that a quest for VIPs gives: a pet or a guardian.</summary>
public sealed class VipPetGetView : BaseView<VipPetGetView>
{
    const int QuestType = 41, GuardianPower = 177777, Whole = 10000;
    const uint TextSetting = 1097, GuardianSkill = 90011, GuardianGoods = 381001, PetModel = 5, UprightModel = 6;
    const int Tilt = 345;

    public override string url => "UI/VipPetGet/VipPetGetView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("btn_more")]  Button btn_more;
    [Child("btn_go")]    Button btn_go;
    [Child("desc1")]     UILabel lab_desc1;
    [Child("desc2")]     UILabel lab_desc2;
    [Child("fight")]     UILabel lab_fight;
    [Child("skillDesc")] UILabel lab_skillDesc;
    [Child("name")]      UILabel lab_name;
    [Child("icon")]      UISprite sp_icon;
    [Child("model")]     UIWidget parent;

    /// <summary>What stands before the name of a pet, by its type.</summary>
    readonly string[] lvl = ["", Word("VipPetGetView_600"), Word("VipPetGetView_700"), Word("VipPetGetView_800"), Word("VipPetGetView_900")];

    /// <summary>
    /// DisposeModel releases it before another is made and when the window closes, so at most one
    /// is held here.
    /// </summary>
    BaseDisplay? m_model;
    TaskVo? taskVo;
    SysVipGiftVo? giftVo;
    SysPetBase? curPetVo;

    /// <summary>Errands of other kinds share its type.</summary>
    static TaskVo? Quest => TaskModel.Instance.GetTaskVoByType(QuestType) is { SubType: TaskSubType.vip } quest ? quest : null;

    /// <summary>Without its quest there is nothing to show.</summary>
    public override bool CheckOpen()
    {
        if (Quest != null) return base.CheckOpen();
        MessageManager.Show(Word("VipPetGetView.None"));
        return false;
    }

    public override void Init() => (btn_go.onClick, btn_more.onClick) = (OnGo, OnMore);

    public override void HandleAfterOpenView() => UpdateInfo();

    void UpdateInfo()
    {
        taskVo = Quest;
        // The first number of req is the level, or 1 if there is none. Gifts are looked up one
        // below it: a req that begins with 3 leads to gift 2. Math.Max keeps a level of 0 at id 0,
        // where the cast of -1 would wrap round to a huge id.
        int need = StringUtils.GetStringToInt(taskVo?.SysTaskVo?.req ?? "") is [var level, ..] ? level : 1;
        giftVo = BaseDataMgr.instance.GetDataById<SysVipGiftVo>((uint)Math.Max(0, need - 1));
        btn_go.text = Word(taskVo is { CanCommit: true } ? "VipPetGetView_100" : "VipPetGetView_200");
        // Rows with fewer than four entries, or whose key is no number, are passed over. The loop
        // does not stop at a match, so the last matching row wins, and with no match the labels
        // keep the text they had.
        foreach (var row in BaseDataMgr.instance.GetDataById<SysMiscClient>(TextSetting)?.character ?? [])
            if (row is [var key, var first, var second, var skill, ..] && int.TryParse(key, out int of) && of >= 0 && of == need)
                (lab_desc1.text, lab_desc2.text, lab_skillDesc.text) = (first, second, skill);
        DisposeModel();
        if (giftVo is not { model: [var id, ..] } gift) return;
        if (gift.model_type == PetModel) ShowPet(id);
        else ShowGuardian(id);
    }

    void ShowPet(uint id)
    {
        curPetVo = BaseDataMgr.instance.GetDataById<SysPetBase>(id);
        if (curPetVo is not { } pet) return;
        // The third number of the first reward entry is the star level to show; a reward without
        // it counts as 1.
        uint stars = StringUtils.GetArrayStringToUInt2(taskVo?.SysTaskVo?.item_reward ?? "") is [[_, _, var shown, ..], ..] ? shown : 1;
        var star = BaseDataMgr.instance.GetDataById<SysPetStar>(id, stars);
        // A type outside the array yields null, which adds nothing before the name.
        lab_name.text = lvl.ElementAtOrDefault((int)pet.type) + pet.name;
        ulong power = GoodsConst.CalcFightPoint([.. pet.attribute.Where(pair => pair.Length >= 2).Select(pair => new PKeyValue { key = pair[0], val = pair[1] })]);
        // The star's factor counts in ten-thousandths: a power of 2000 with a factor of 12500
        // shows 2,500. Multiplying comes first, since 12500 / 10000 alone would be cut to 1.
        // Without a star row the power stays as it is.
        lab_fight.text = $"{Word("VipPetGetView_300")}{power * (star?.star ?? Whole) / Whole:#,0}";
        ShowSkill(star?.skill.FirstOrDefault() ?? 0);
        m_model = DisplayCreater.CreatePet(new PetVo { PetId = id }, callback: OnModel);
    }

    void ShowGuardian(uint id)
    {
        // Clearing it is what makes OnMore open the guardian's tips, not those of a pet shown
        // before.
        curPetVo = null;
        (lab_name.text, lab_fight.text) = (Word("VipPetGetView_400"), $"{Word("VipPetGetView_500")}{GuardianPower:#,0}");
        ShowSkill(GuardianSkill);
        m_model = DisplayCreater.CreateGuarder(id, false, OnModel, false);
    }

    void ShowSkill(uint id) => sp_icon.SetSkillIcon(BaseDataMgr.instance.GetDataById<SysSkillBaseVo>(id)?.icon ?? 0);

    void OnModel(BaseDisplay display)
    {
        // The model arrives through a callback, when the window may be closed already; it is then
        // released and not attached.
        if (!IsOpened || giftVo is not { } gift)
        {
            display.Dispose();
            return;
        }
        // The second entry of show_angle is the turn, or 0 if it is missing. Only UprightModel
        // stands without the tilt.
        display.AddToUINode(parent.Owner, new(0, gift.model_height, 0), gift.model_size, gift.show_angle.ElementAtOrDefault(1),
            XRotation: gift.model_type == UprightModel ? 0 : Tilt, widget: parent);
    }

    void OnGo(SceneObject go)
    {
        // The state is asked again at the tap, while the button's text dates from the last
        // UpdateInfo.
        if (taskVo is { CanCommit: true }) TaskModel.Instance.CommitTask(taskVo.TaskId, 0, 0);
        else ChapterView.Instance.OpenView();
        CloseView();
    }

    void OnMore(SceneObject go)
    {
        if (curPetVo is { } pet) PetSpriteInfoView.Instance.OpenTheView(pet.id);
        else GuardTipsView.Instance.openViewByGoodsId(GuardianGoods, PopupRule.B_ManualRule, 1, 0, 0, false, 0);
    }

    public override void OnReturn() => btn_go.PressByKey();

    void DisposeModel()
    {
        m_model?.Dispose();
        m_model = null;
    }

    public override void HandleBeforeCloseView()
    {
        DisposeModel();
        base.HandleBeforeCloseView();
    }
}
