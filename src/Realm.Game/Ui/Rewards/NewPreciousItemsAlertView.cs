/*
 * Presents a single pet, found either through a goods row or by its own id, and closes on the
 * button or after a countdown. Both openers store their arguments in fields before opening,
 * because HandleAfterOpenView reads them only once the window is up. Closing through CloseView
 * runs closeViewDelegate first, and HandleBeforeCloseView then stops the countdown and runs
 * guideCallBack.
 */
namespace Realm.Game.Ui.Rewards;

/// <summary>One precious gain by itself: a pet that can be turned, with its kind, stars and first skill.</summary>
public sealed class NewPreciousItemsAlertView : BaseView<NewPreciousItemsAlertView>
{
    /// <summary>The only kind that is presented.</summary>
    public const uint Pet = 1;
    const int Seconds = 11, AboveItsLayer = 1000;
    const uint StarsPerPet = 100;
    const float PetSize = 1.5f;

    public override string url => "UI/CommonNewItemsAlert/NewPreciousItemsAlertView.assetbundle";
    public override Kind Kind => Kind.Title;
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override ShowTweenType isShowTween => ShowTweenType.SCALE;
    public override bool isDestroy => true;

    [Child("")]          UIPanel panel;
    [Child("role")]      TurningModel role;
    [Child("icon_dj")]   UISprite icon_dj;
    [Child("lab_name")]  UILabel lab_name;
    [Child("stars")]     SceneObject stars;
    [Child("stars/num")] UILabel starCount;
    [Child("lab_doc")]   UILabel lab_doc;
    [Child("skill/0")]   SceneObject skill;
    [Child("btn_ok")]    Button btn_ok;

    readonly CloseCountdown countdown = new();
    Action? closeViewDelegate, guideCallBack;
    uint type, goodsid, star, PetId;

    /// <param name="goodsid">Goods whose row names the pet.</param>
    /// <param name="dele">Run when the window begins to close.</param>
    public void OpenView(uint type, uint goodsid, Action? dele)
    {
        (this.type, this.goodsid, closeViewDelegate, PetId, star) = (type, goodsid, dele, 0, 0);
        // PetId has to be 0 by now: setViewInfo prefers it to goodsid, so an id kept from
        // OpenPetViewById would show the wrong pet.
        OpenView();
    }

    /// <param name="star">0: those that it starts with.</param>
    public void OpenPetViewById(uint PetId, uint star)
    {
        (this.PetId, this.star, type) = (PetId, star, Pet);
        OpenView();
    }

    public void AddGuideCallBack(Action callBack) => guideCallBack = callBack;

    public override void Init() => btn_ok.onClick = OnClickClose;
    public override void OnReturn() => btn_ok.PressByKey();

    public override void HandleAfterOpenView()
    {
        panel.depth += AboveItsLayer;
        // The countdown starts before the content is filled in, because setViewInfo may close the
        // window at once, and closing has to find the countdown running to stop it.
        AutoCloseView();
        setViewInfo();
    }

    public void AutoCloseView() =>
        countdown.Start(Seconds, () => btn_ok.text = Word("NewPreciousItemsAlertView_100", countdown.Left), CloseView);

    public void setViewInfo()
    {
        if (type != Pet) return;
        var tables = BaseDataMgr.instance;
        uint id = PetId;
        // The && binds first: the goods row is read only when PetId is 0, and its text must parse
        // as a pet id. Whichever way the id came, an unknown pet closes the window.
        if (id == 0 && !uint.TryParse(tables.GetDataById<SysItemVo>(goodsid)?.other, out id) || tables.GetSysPet(id) is not { } pet)
        {
            CloseView();
            return;
        }
        lab_name.text = GoodsConst.GetItemColorName(pet.name, (int)pet.quality);
        lab_doc.text = pet.doc;
        icon_dj.SetCommon($"dj_{pet.type}");
        stars.Active = true;
        // A given star count wins: 3 shows "× 3". With 0, the first number of the pet's first star
        // entry is shown, or 0 if there is none.
        starCount.text = $"× {(star != 0 ? star : pet.star is [[var first, ..], ..] ? first : 0)}";
        // Star rows are keyed by pet id times 100 plus an offset, so pet 12 reads row 1201 and
        // shows the first skill listed there.
        if (tables.GetDataById<SysPetStar>(id * StarsPerPet + 1)?.skill is [var skillId, ..]) SetSkill(skill, skillId);
        role.Show(DisplayCreater.CreatePet(new PetVo { PetId = id }), PetSize, Layers.TopUI);
    }

    public void SetSkill(SceneObject go, uint skillid)
    {
        // Id 0 and an unknown skill both give null, which hides the whole skill block.
        var row = skillid == 0 ? null : BaseDataMgr.instance.GetSysSkillBaseVo(skillid);
        go.Active = row != null;
        if (row == null) return;
        go.Find("item")?.Get<UISprite>()?.SetSkillIcon(row.icon);
        go.Find("name")?.Get<UILabel>()?.text = row.name;
        go.Find("desc")?.Get<UILabel>()?.text = row.desc;
    }

    public override void CloseView()
    {
        Once.Run(ref closeViewDelegate);
        base.CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        countdown.Stop();
        Once.Run(ref guideCallBack);
        base.HandleBeforeCloseView();
    }
}
