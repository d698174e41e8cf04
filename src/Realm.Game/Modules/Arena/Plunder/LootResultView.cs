/*
 * Shows the outcome of a plunder duel and takes the player out of it. OpenView keeps the result
 * and the score, and HandleAfterOpenView draws them together with the opponent held by LootModel
 * and starts the countdown. Update lowers the count on each beat of the timer. The button, Escape
 * and the end of the countdown all meet in OnOkBtnClick, which asks to quit the copy and closes
 * the window.
 */
namespace Realm.Game.Modules.Arena.Plunder;

/// <summary>What came of plundering somebody. After ten seconds it leads out.</summary>
public sealed class LootResultView : BaseView<LootResultView>
{
    const int Seconds = 10;

    public override string url => "UI/ChallengeTheLords/LootResultView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;

    [Child("btn_ok")]                           Button btn_ok;
    [Child("btn_ok/background")]                UISprite ground;
    [Child("lab_rest")]                         UILabel lab_rest;
    [Child("go_title/lab_title")]               UILabel lab_title;
    [Child("go_title/light")]                   SceneObject light;
    [Child("go_title/sign")]                    UISprite sign;
    [Child("go_title/won")]                     SceneObject won;
    [Child("go_title/lost")]                    SceneObject lost;
    [Child("go_roleInfo/btn_roleHead")]         Button btn_roleHead;
    [Child("go_roleInfo/btn_roleHead/lab_roleLv")]   UILabel lab_roleLv;
    [Child("go_roleInfo/btn_roleHead/sp_roleIcon")]  UISprite sp_roleIcon;
    [Child("go_roleInfo/btn_roleHead/lab_roleName")] UILabel lab_roleName;
    [Child("go_petInfo/grid_pet")]              UIGrid grid_pet;
    [Child("lab_cd")]                           UILabel lab_cd;

    readonly SecondBeat timer = new(byRealTime: true);
    /// <summary>
    /// 1 is a victory; any other value is drawn as a defeat.
    /// </summary>
    uint isWin;
    ulong score;
    int num;

    /// <summary>
    /// Read from the model at each use, not kept here. LootModel.UpdateVserAttr replaces the
    /// opponent, so the head button asks about whoever stands there when it is clicked.
    /// </summary>
    static PlayerVo Foe => LootModel.Instance.vsPlayerAttr;

    /// <summary>
    /// The values must be stored before the window opens, because HandleAfterOpenView draws from
    /// them.
    /// </summary>
    public void OpenView(uint isWin, ulong rewardScore)
    {
        (this.isWin, score) = (isWin, rewardScore);
        OpenView();
    }

    public override void Init() => (btn_ok.onClick, btn_roleHead.onClick) = (OnOkBtnClick, OnRoleHeadBtnClick);
    public override void DisposeLangText() => lab_title.text = Word("LootResultView_800");

    public override void HandleAfterOpenView()
    {
        // The count and the beat start afresh together, so nothing left from an earlier opening
        // shortens the ten seconds.
        num = Seconds;
        timer.Restart();
        ShowTime();
        won.Active = light.Active = isWin == 1;
        lost.Active = sign.grey = isWin != 1;
        ground.spriteName = isWin == 1 ? "button_orange" : "button_blue";
        lab_roleName.SetLiteral(Foe.Name ?? "");
        lab_roleLv.text = $"{Foe.Level}";
        sp_roleIcon.SetHeadIcon("", Foe.job, Foe.sex, Foe.ChangeJobLevel);
        grid_pet.Fill<PetItem, PetVo>(Foe.SoloMapPetList);
        // The number in the sentence comes from PetList, while the grid above is filled from
        // SoloMapPetList. With an empty PetList the words about pets are left out.
        string pets = Foe.PetList.Count > 0 ? Word("LootResultView_1300", Foe.PetList.Count) : "";
        lab_rest.text = Word("LootResultView_1000", isWin == 1 ? Word("LootResultView_1100") : Word("LootResultView_1200"), UILabel.Literal(Foe.Name ?? ""), pets, score);
    }

    void ShowTime() => lab_cd.text = Word("LootResultView_900", "[ff0000]", num);

    public override void Update()
    {
        base.Update();
        // The test of num comes first, so after the count has reached 0 the timer cannot lead out
        // a second time. From 10, the tenth beat brings num to 0 and leaves.
        if (num < 1 || !timer.IsDue()) return;
        num--;
        ShowTime();
        if (num < 1) OnOkBtnClick(null);
    }

    /// <summary>
    /// Escape has to quit the copy as well; closing the window alone would leave the player in it.
    /// </summary>
    public override void OnEscape() => OnOkBtnClick(null);

    /// <summary>
    /// go is null when the countdown or Escape calls this.
    /// </summary>
    void OnOkBtnClick(SceneObject? go)
    {
        CopyMode.Instance.ApplyQuitCopy();
        CloseView();
    }

    void OnRoleHeadBtnClick(SceneObject go) => ChatMode.Instance.requestChatRoleInfo(Foe.Id, ChatMode.ForMenu);

    sealed class PetItem : UIEntry<PetVo>
    {
        const int MostStars = 5;

        [Child("sp_petIcon")] UISprite icon;
        [Child("sp_lv")]      UISprite grade;
        [Child("star")]       SceneObject stars;

        protected override void Show()
        {
            icon.atlas = AtlasManager.Instance.GetAtlas(AtlasManager.MonsterHeadAtlas);
            icon.spriteName = data.SysPet is { } pet ? $"{pet.head_icon / 10}" : "";
            grade.SetCommon(data.SysPet is { } row ? $"dj_{row.type}" : "");
            int count = data.pPet?.star ?? 0;
            // The loop is bounded by the children present as well as by MostStars. With star 3 the
            // children 0 to 2 are on and the rest off; without pPet the count is 0 and all of
            // these are off.
            for (int i = 0; i < Math.Min(MostStars, stars.ChildCount); i++) stars.Children[i].Active = i < count;
            // The grid is laid out again after the stars have been switched on and off.
            stars.Get<UIGrid>()?.Reposition();
        }
    }
}
